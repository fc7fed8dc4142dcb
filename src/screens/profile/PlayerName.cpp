#include "screens/profile/PlayerName.h"

#include "profile/common/MaskWordManager.h"
#include "profile/store/UserDataManager.h"

const std::string& PlayerName::stored() {
    return UserDataManager::GetInstance().settingSaveData->name;
}

void PlayerName::store(const std::string& name) {
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.settingSaveData->name = name;
    profile.SaveSettingSaveData();
    changed().raise();
}

void PlayerName::mask(TextField& field) {
    field.setText(MaskWordManager::Instance().MaskWord(field.text()));
}
