#include "screens/campaign/ChapterRun.h"

#include "engine/assets/Resources.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/ItemManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/store/UserDataManager.h"

using Item::ItemManager;

namespace {
constexpr int goldItem = 1, silverCardItem = 2, cupItem = 3;
}

namespace ChapterRun {

Duel::LevelPatternDuelData& chosen() {
    return UserDataManager::GetInstance().settingSaveData->levelDuelData;
}

const ChapterConfig::Chapter& chapter() {
    return Level::ChapterManager::getInstance().chosenChapter();
}

void choose(int chapterId) {
    chosen().chapterId = chapterId;
    UserDataManager::GetInstance().settingSaveData.save();
}

void prepare() {
    GameManager& match = *GameManager::Instance();
    match.duelType = Duel::DuelType::Level;
    match.duelData = &chosen();
    match.backPageType = GameManager::PageType::LEVEL_PATTERN_PAGE;
    match.startDuel();
}

void start(bool isResumed) {
    chosen().isResumeArchive = isResumed;
    prepare();
    screens().OnShow("Prefabs/UI/LoadingPage");
}

void showPrizes(Object& parent, const ChapterConfig::Chapter& chapter, bool withWeapon) {
    const auto add = [&](ItemManager::Type type, int id, int count, const char* cell = "Prefabs/UI/Item") {
        ItemManager& items = ItemManager::getInstance();
        items.OnCreateItem(&parent, resources().prefab(cell), items.GetItemData(type, id, count), false);
    };
    if (chapter.rewardGoldEx > 0) add(ItemManager::Type::Item, goldItem, chapter.rewardGoldEx);
    if (chapter.rewardSilverCard > 0) add(ItemManager::Type::Item, silverCardItem, chapter.rewardSilverCard);
    if (withWeapon) {
        const bool isNew = Weapon::WeaponManager::getInstance().isLocked(chapter.rewardWeapon);
        const char* cell = isNew ? "Prefabs/UI/Level/VideoPrize" : "Prefabs/UI/Item";
        add(ItemManager::Type::Weapon, chapter.rewardWeapon, 0, cell);
    }
    if (chapter.rewardCupEx > 0) add(ItemManager::Type::Cup, cupItem, chapter.rewardCupEx);
}

void report(const std::string& event, const Analytics::Parameters& more) {
    const int games = UserDataManager::GetInstance().LevelGameCount;
    StatUtilEvent::reportProgress(event, fmt::format("lv_{}", games), more);
}

std::string placeOf(int chapterId, int level) {
    return fmt::format("C_{}_{}", chapterId, level);
}

std::string computerLevel() {
    return fmt::format("A_{}", GameManager::Instance()->AiLevel);
}

}  // namespace ChapterRun
