#include "match/controls/reportControls.h"

#include "match/state/GameManager.h"
#include "profile/store/UserDataManager.h"

void reportControls(const char* event, Analytics::Parameters details) {
    details["pk_num"] = fmt::format("pk_{}", *UserDataManager::GetInstance().PKEfficientCount);
    if (const GameManager* match = GameManager::Instance())
        analytics().SetLevelModeParam(match->duelType, details);
    analytics().onEvent(event, details);
}
