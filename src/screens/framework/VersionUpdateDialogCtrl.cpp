#include "screens/framework/VersionUpdateDialogCtrl.h"

#include "engine/device/Device.h"
#include "neighbours/Neighbours.h"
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
    analytics().onEvent("update_show");
}

void VersionUpdateDialogCtrl::OnClickClose() {
    analytics().onEvent("update_later");
    object().destroy();
}

void VersionUpdateDialogCtrl::OnClickUpdate() {
    analytics().onEvent("update_click");
    the<Device>().openLink(the<Global>().APPDownLoadPath);
}
