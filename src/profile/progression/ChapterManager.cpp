#include "profile/progression/ChapterManager.h"

#include "profile/store/UserDataManager.h"

void Level::ChapterManager::endChapter() {
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.levelSaveData->levelArchive = {};
    profile.levelSaveData->currentLevelRevivedCount = 1;
    profile.SaveLevelSaveData();
    _endChapterAction();
}
