#include "screens/network/NetworkLoseTip.h"

#include "screens/framework/UIHandler.h"

namespace {
const Registered<NetworkLoseTip> registered("NetworkLoseTip");
}

void NetworkLoseTip::OnButtonClick() {
    UIHandler::close(object(), CloseCallBack);
}
