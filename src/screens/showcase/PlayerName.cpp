#include "screens/showcase/PlayerName.h"

#include "profile/common/MaskWordManager.h"
#include "profile/store/UserDataManager.h"

const std::string& PlayerName::stored() {
    return UserDataManager::GetInstance().settingSaveData->name;
}

void PlayerName::store(const std::string& name) {
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.settingSaveData->name = trimmed(name);
    profile.SaveSettingSaveData();
    changed().raise();
}

std::string PlayerName::trimmed(std::string typed) {
    for (size_t before = typed.size() + 1; before != typed.size();) {
        before = typed.size();
        for (const std::string_view blank : {" ", "\u00A0", "\u3000"}) {  // also those of other keyboards
            if (typed.starts_with(blank)) typed.erase(0, blank.size());
            if (typed.ends_with(blank)) typed.erase(typed.size() - blank.size());
        }
    }
    return typed;
}

void PlayerName::mask(TextField& field) {
    field.setText(MaskWordManager::Instance().MaskWord(field.text()));
}
