#include "screens/network/NetworkLoseTip.h"

#include "engine/time/Standstill.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<NetworkLoseTip> registered("NetworkLoseTip");
}

void NetworkLoseTip::describe(Fields& f) {
    f("_words", _words);
    f.operation("OnButtonClick", &NetworkLoseTip::OnButtonClick);
}

void NetworkLoseTip::OnShow(const std::string& words, std::function<void()> closeCallBack) {
    _words->setKey(words);
    CloseCallBack = std::move(closeCallBack);
    the<Standstill>().begin(*this);
}

void NetworkLoseTip::OnButtonClick() {
    UIHandler::close(object(), CloseCallBack);
}
