#include "profile/progression/LevelPatternDuelData.h"

#include "profile/store/UserDataManager.h"

bool Duel::LevelPatternDuelData::IsResumeArchive() const {
    return isResumeArchive && UserDataManager::GetInstance().levelSaveData->levelArchive.exists();
}
