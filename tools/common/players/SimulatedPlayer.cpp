#include "common/players/SimulatedPlayer.h"

#include "common/assets/Prize.h"
#include "common/neighbours/UnansweredAdverts.h"
#include "engine/time/WallClock.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/PassConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/RoundReward.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/TurnTableManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

namespace {

constexpr int wheel = 1;      // the one on the page
constexpr int reserve = 400;  // gold that pays for any one thing

struct Videos : UnansweredAdverts {
    bool showRewardVideo(const std::string&) override { return true; }
};

Gold::GoldManager& gold() {
    return Gold::GoldManager::getInstance();
}
Game::PlayerGradeManager& grade() {
    return Game::PlayerGradeManager::GetInstance();
}
Weapon::WeaponManager& weapons() {
    return Weapon::WeaponManager::getInstance();
}
Skin::SkinManager& skins() {
    return Skin::SkinManager::getInstance();
}
Level::ChapterManager& campaign() {
    return Level::ChapterManager::getInstance();
}
LevelPassManager& pass() {
    return LevelPassManager::GetInstance();
}

const SystemConfig& system() {
    return ConfigsManager::getInstance().GetSystemConfig();
}

}  // namespace

SimulatedPlayer::SimulatedPlayer(const Habits& habits) : _habits(habits) {
    the<Neighbours>().adverts = std::make_unique<Videos>();
    Map::MapManager::GetInstance();  // gives new players their first maps
}

int SimulatedPlayer::things() const {
    return weapons().countOwned() + static_cast<int>(skins().getUnlockSkinList().size()) +
           static_cast<int>(UserDataManager::GetInstance().unlockMapList->size());
}

void SimulatedPlayer::playDay() {
    ++_day;
    the<WallClock>().set(DateTime(2025, 1, 1, 9).plusDays(_day));
    DailyTaskManager::GetInstance().CheckNewTask();
    const int before = things();
    TurnTableManager& wheels = TurnTableManager::GetInstance();
    if (wheels.IsTurnTableFirstFree(wheel)) {
        wheels.SetTurnTableFirstFree(wheel);
        wheels.TurnTable(wheel, true, {}, true);
    }
    for (int i = 0; i < _habits.videos; ++i) watchVideo();
    const size_t usable = weapons().getUnlockedWeapoinList(false).size();
    _isInSeries = _day % 2 == 0 && grade().IsUnLockRankMode() &&
                  std::cmp_greater_equal(usable, system().divisionWeaponLimit);
    if (_isInSeries) Rank::RankManager::getInstance().gameStart();
    for (int i = 0; i < _habits.rounds; ++i) {
        fight();
        takeRewards();
        goShopping(_habits.isThrifty ? reserve : 0);
    }
    if (things() == before) goShopping(0);
}

// ---- rounds

bool SimulatedPlayer::wins() {
    return the<Random>().range(0, 10) < _habits.wins;
}

void SimulatedPlayer::fight() {
    if (_isInSeries) return fightRanked();
    if (fightForTask()) return;
    if (_day % 3 == 0 && grade().IsUnLockTeamMode()) return fightInTeams();
    if (grade().IsUnLockLevelMode()) return fightInChapter();
    RoundReward::againstComputer(1, wins()).give();
}

bool SimulatedPlayer::fightForTask() {
    DailyTaskManager& daily = DailyTaskManager::GetInstance();
    const TaskConfig::Task* const task =
        ConfigsManager::getInstance().GetTaskConfig().GetTask(daily.curTaskID);
    if (!task || daily.taskFinsh || weapons().isLocked(task->weapon)) return false;
    const int level = 3 * task->AI;
    const bool isWon = wins();
    RoundReward::againstComputer(level, isWon).give();
    if (isWon) daily.CheckTaskFinish(task->modle, level, task->weapon);
    return true;
}

// Alone against three normal computers. When he doesn't win, two of them have fallen all the same.
void SimulatedPlayer::fightInTeams() {
    constexpr int normal = 5;
    const size_t fallen = wins() ? 3 : 2;
    RoundReward::ofTeams(std::vector(fallen, normal)).give();
}

// Gets up again once in a run, if that leaves him with something.
void SimulatedPlayer::fightInChapter() {
    const ChapterConfig::Chapter& chapter = campaign().getCurrentChapter();
    if (!wins()) {
        const bool isWorthIt = _level > 0 && campaign().getCurrentLevelRevivedCount() == 1;
        if (isWorthIt && gold().minusGold(system().re1)) return campaign().revive();
        _level = 0;
        return campaign().endChapter();
    }
    RoundReward::ofLevel(chapter, true).give();
    if (++_level < chapter.num) return;
    _level = 0;
    campaign().takeReward(chapter, _habits.videos > 0);
    campaign().unlock(chapter.id);
    campaign().endChapter();
}

void SimulatedPlayer::fightRanked() {
    Rank::RankManager& ranked = Rank::RankManager::getInstance();
    const bool isWon = wins();
    RoundReward::ranked(ranked.getCurrRank(), isWon).give();
    _isInSeries = !(isWon ? ranked.win() : ranked.loss());
}

// ---- what else there is to get

// For the wheel first, then for the pass, then for things that cost nothing else, then for gold.
void SimulatedPlayer::watchVideo() {
    TurnTableManager& wheels = TurnTableManager::GetInstance();
    const bool canSpin = the<WallClock>().utc().ticks() >= wheels.GetTurnTableAdsCDTime(wheel);
    if (canSpin && !wheels.IsTurnTableAllReward(wheel)) {
        wheels.TurnTable(wheel, true, {}, false);
        return adverts().onAdRewarded();
    }
    if (pass().GetVideoTime().needWatch > 0) {
        pass().ActiveAdvancedPass();
        return pass().SetVideoTime();
    }
    for (const int id : weapons().getLockedWeaponList())
        if (weapons().getWeaponSource(id) == UnlockItemSource::VIDEO) return weapons().acceptWeaponInMain(id);
    gold().buyGold(gold().GetGoldReceived());
}

void SimulatedPlayer::takeRewards() {
    for (const PassConfig::Pass& level : ConfigsManager::getInstance().GetPassConfig().passList)
        for (const bool isAdvanced : {false, true}) {
            const auto& rewards = isAdvanced ? level.advancedRewardTypes : level.nomalRewardTypes;
            const bool isOpen = !isAdvanced || pass().activeAdvanced();
            if (!rewards.empty() && isOpen && pass().CanReceived(level.level, isAdvanced))
                pass().ReceiveReward(level.level, isAdvanced);
        }
    Rank::RankManager& ranked = Rank::RankManager::getInstance();
    const std::vector<int> waiting = *UserDataManager::GetInstance().rankRewards;
    for (const int id : waiting) ranked.receiveReward(id);
}

// Buys the cheapest thing again and again, and leaves `rest` in the purse. Who has everything that is sold
// tries his luck at the wheel.
void SimulatedPlayer::goShopping(int rest) {
    while (const std::optional<Offer> offer = cheapest()) {
        if (gold().getGold() - offer->price < rest) return;
        gold().minusGold(offer->price);
        if (offer->isWeapon) weapons().unlock(offer->id);
        else skins().unlockNewSkin(offer->id);
        if (rest == 0 && _habits.isThrifty) return;
    }
    TurnTableManager& wheels = TurnTableManager::GetInstance();
    for (bool isPaid = true; isPaid && !wheels.IsTurnTableAllReward(wheel);) {
        isPaid = false;
        wheels.TurnTable(wheel, false, [&] { isPaid = true; }, false);
    }
}

std::optional<SimulatedPlayer::Offer> SimulatedPlayer::cheapest() const {
    std::optional<Offer> best;
    const auto offer = [&](Offer offer, UnlockItemSource source, LevelPassType type) {
        const bool isSold = source == UnlockItemSource::GOLD || source == UnlockItemSource::GOLDORVIDEO;
        if (!isSold || Prize{type, offer.id}.isDisabled()) return;
        if (!best || offer.price < best->price) best = offer;
    };
    for (const int id : weapons().getLockedWeaponList())
        offer({weapons().getWeaponCostGold(id), id, true}, weapons().getWeaponSource(id),
              LevelPassType::Weapon);
    for (const int id : skins().getLockSkinList())
        offer({skins().getSkinPrice(id), id, false}, skins().getSkinSource(id), LevelPassType::Skin);
    return best;
}
