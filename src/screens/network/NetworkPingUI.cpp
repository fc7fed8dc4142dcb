#include "screens/network/NetworkPingUI.h"

#include "engine/network/Network.h"

#include <cmath>

namespace {
const Registered<NetworkPingUI> registered("NetworkPingUI");
constexpr double quick = 100, slow = 200;  // milliseconds
}  // namespace

void NetworkPingUI::describe(Fields& f) {
    f("_txtPing", _txtPing)("_imgPing", _imgPing);
    f("_greenColor", _greenColor)("_yellowColor", _yellowColor)("_redColor", _redColor);
}

void NetworkPingUI::frame() {
    if (_updateTime < 1) {
        _updateTime += the<Clock>().frame();
        return;
    }
    _updateTime = 0;
    show(the<Network>().roundTrip());
}

void NetworkPingUI::show(double ping) {
    const PingType type = ping > slow ? PingType::Height : ping > quick ? PingType::Middle : PingType::Low;
    if (std::exchange(_curPingType, type) != type) {
        const Color color = type == PingType::Height   ? _redColor
                            : type == PingType::Middle ? _yellowColor
                                                       : _greenColor;
        _txtPing->color = _imgPing->color = color;
    }
    _txtPing->set(std::to_string(std::lrint(ping)));
}
