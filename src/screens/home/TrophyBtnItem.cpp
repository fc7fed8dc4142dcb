#include "screens/home/TrophyBtnItem.h"

#include "profile/progression/CupManager.h"
#include "profile/store/UserDataManager.h"

namespace {
const Registered<TrophyBtnItem> registered("TrophyBtnItem");
}

void TrophyBtnItem::created() {
    CupManager::getInstance().cupRefreshEvent.add(this, &TrophyBtnItem::Refresh);
    Refresh();
}

void TrophyBtnItem::Refresh() {
    _trophyText->set(std::to_string(UserDataManager::GetInstance().TrophyNum));
}
