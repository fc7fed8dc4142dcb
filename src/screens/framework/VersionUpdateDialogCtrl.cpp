#include "screens/framework/VersionUpdateDialogCtrl.h"

#include "engine/device/Device.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/Global.h"

namespace {
const Registered<VersionUpdateDialogCtrl> registered("VersionUpdateDialogCtrl");
constexpr const char* oldest = "6.0.4";  // that needs no update
}  // namespace

bool VersionUpdateDialogCtrl::isOutdated(const std::string& version) {
    const std::vector<int> has = splitNumbers(version, '.'), needs = splitNumbers(oldest, '.');
    return has.size() == needs.size() && has < needs;
}

void VersionUpdateDialogCtrl::describe(Fields& f) {
    f.operation("OnClickClose", &VersionUpdateDialogCtrl::OnClickClose);
    f.operation("OnClickUpdate", &VersionUpdateDialogCtrl::OnClickUpdate);
}

void VersionUpdateDialogCtrl::created() {
    StatUtilEvent::OnUpdateShowEvent();
}

void VersionUpdateDialogCtrl::OnClickClose() {
    StatUtilEvent::OnUpdateLaterEvent();
    object().destroy();
}

void VersionUpdateDialogCtrl::OnClickUpdate() {
    StatUtilEvent::OnUpdateClickEvent();
    the<Device>().openLink(the<Global>().APPDownLoadPath);
}
