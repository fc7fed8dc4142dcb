#include "screens/network/NetworkLoseTip.h"

namespace {
const Registered<NetworkLoseTip> registered("NetworkLoseTip");
}

void NetworkLoseTip::OnButtonClick() {
    object().destroy();
    if (CloseCallBack) std::exchange(CloseCallBack, nullptr)();
}
