#include "screens/framework/OfflineDialogCtrl.h"

#include "engine/device/Device.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Rect.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<UI::OfflineDialogCtrl> registered("OfflineDialogCtrl");
constexpr float height = 160;  // where it comes to rest
}  // namespace

namespace UI {

void OfflineDialogCtrl::ShowInGaming() {
    if (Object* layer = UIHandler::toast()) Show(layer);
}

void OfflineDialogCtrl::Show(Object* parent) {
    if (the<Device>().reachability != Reachability::none) return;
    if (parent && parent->getBelow<OfflineDialogCtrl>()) return;  // one is enough for hasty taps
    if (auto* notice = UIHandler::open<OfflineDialogCtrl>("Prefabs/UI/Dialog/OfflineDialog", parent))
        notice->start();
}

void OfflineDialogCtrl::start() {
    StatUtilEvent::OnEventOffLine();
    moveYTo(*object().get<Rect>(), height, 2).unscaled();
    Sequence& sizes = sequence(object());
    sizes.append(scaleTo(object(), 1, 1)).pause(1).append(scaleTo(object(), 0, 0.5f));
    sizes.unscaled().onDone([this] { object().destroy(); });
}

}  // namespace UI
