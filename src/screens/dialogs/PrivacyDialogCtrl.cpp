#include "screens/dialogs/PrivacyDialogCtrl.h"

#include "engine/device/Device.h"
#include "match/state/GameManager.h"
#include "profile/store/UserDataManager.h"

namespace {

const Registered<PrivacyDialogCtrl> registered("PrivacyDialogCtrl");

struct Consent {
    bool given = false;  // in this run: the tutorial can be played again
};

}  // namespace

void PrivacyDialogCtrl::describe(Fields& f) {
    f.operation("OnAgreeButtonClick", &PrivacyDialogCtrl::OnAgreeButtonClick);
    f.operation("OnRefuseButtonClick", &PrivacyDialogCtrl::OnRefuseButtonClick);
}

void PrivacyDialogCtrl::created() {
    if (the<Consent>().given || UserDataManager::GetInstance().Guide != 0) object().destroy();
}

void PrivacyDialogCtrl::OnAgreeButtonClick() {
    the<Consent>().given = true;
    object().destroy();
    GameManager::Instance()->AcceptTerms();
}

void PrivacyDialogCtrl::OnRefuseButtonClick() {
    the<Device>().quit();
}
