#pragma once
#include "profile/store/UserDataManager.h"

namespace Gold {

// Every change of the player's gold goes through here, so that whoever shows it can follow.
class GoldManager {
public:
    static GoldManager& getInstance() { return the<GoldManager>(); }

    int getGold() const { return UserDataManager::GetInstance().gold; }
    void addGold(int g) {
        UserDataManager::GetInstance().gold += g;
        goldRefreshEvent(getGold());
    }

    Event<int> goldRefreshEvent;  // the new balance
};

}  // namespace Gold
