#include "common/players/Ledger.h"

#include "engine/assets/Table.h"
#include "engine/object/World.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/DivisionRewardConfig.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/PassConfig.h"
#include "profile/config/RedeemConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/RoundReward.h"
#include "profile/economy/TurnTableManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/Collection.h"

#include <algorithm>

using Duel::DuelType;
using Level::ChapterManager;
using Pack::Collection;
using Pack::PackItemType;

namespace {

constexpr int wheel = 1;
constexpr int experienceOfWin = 11;  // at most
constexpr int forBonusVideo = 50;    // gold that stands in no table
const std::string levelWon = "Canvas/ToastUI/LevelSuccessResultPage";

ConfigsManager& tables() {
    return ConfigsManager::getInstance();
}

const UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

int goldAmong(const std::vector<LevelPassType>& types, const std::vector<int>& ids) {
    int gold = 0;
    for (size_t i = 0; i < types.size(); ++i)
        if (types[i] == LevelPassType::Gold) gold += ids.at(i);
    return gold;
}

int allExperience() {
    static const auto grades = readTable<GradeConfig::Grade>("Configs/GradeConfig");
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    int all = grade.Exp();
    for (int lower = 0; lower < grade.Level(); ++lower) all += grades.at(static_cast<size_t>(lower)).exp;
    return all;
}

bool isAtTop() {
    return profile().rankPoint >= tables().GetDivisionConfig().divisions.back().max;
}

std::map<std::string, int> standing() {
    const auto count = [](const auto& list) { return static_cast<int>(list.size()); };
    Map::MapManager::GetInstance();    // adds the maps that everybody has
    Rank::RankManager::getInstance();  // and the reward of the division that he stands in
    const Level::LevelSaveData& campaign = *profile().levelSaveData;
    return {{"points", profile().rankPoint},
            {"rewards that wait", count(*profile().rankRewards)},
            {"maps", count(*profile().unlockMapList)},
            {"chapters", count(campaign.unlockChapterList)},
            {"level to go on with", campaign.levelArchive.level},
            {"revives", campaign.currentLevelRevivedCount},
            {"videos for the pass", LevelPassManager::GetInstance().GetVideoTime().watched},
            {"spins", TurnTableManager::GetInstance().GetTurnTableTotalRewardCount(wheel)}};
}

}  // namespace

void Ledger::open() {
    for (const auto& [what, figure] : standing())
        if (_left.contains(what) && _left[what] != figure)
            faults.push_back(
                fmt::format("{}: {} before a new start, {} after it", what, _left[what], figure));
    _wasRoundOver = _hasWatched = false;
    audit();
    Gold::GoldManager::getInstance().goldRefreshEvent.add(nullptr, [this](int gold) {
        lowest = std::min(lowest, gold);
        _isDue = true;
    });
    adverts().onAdRewarded.add(nullptr, [this] {
        _isDue = _hasWatched = true;
        if (the<World>().find(levelWon) && !std::exchange(_hasBonus, true)) book("bonus", forBonusVideo);
    });
    App::current().at(Stage::end, [this] { watch(); });
}

void Ledger::close() {
    audit();
    _left = standing();
}

void Ledger::watch() {
    const Ref<GameManager>& match = GameManager::Instance();
    const bool isRoundOver = match && match->IsGameEnd;
    if (!std::exchange(_wasRoundOver, isRoundOver) && isRoundOver) bookRound();
    _division = Rank::RankManager::getInstance().getCurrRank();
    _points = profile().rankPoint;
    _revives = std::min(_revives, ChapterManager::getInstance().getCurrentLevelRevivedCount());
    if (!_isDue && TurnTableManager::GetInstance().GetTurnTableTotalRewardCount(wheel) == _spins) return;
    ++movements;
    audit();
}

void Ledger::audit() {
    _seen.clear();
    bookPass();
    bookDivisions();
    bookChapters();
    bookThings();
    bookDay();
    bookWheel();
    compare();
    _isDue = _hasWatched = false;
}

// Each fault is told once: the books go on with what the game has.
void Ledger::compare() {
    for (const std::string& name : _kept)
        if (!_seen.contains(name)) faults.push_back("the profile has forgotten " + name);
    _kept = _seen;
    const auto expect = [this](const char* what, int& booked, int found) {
        if (found != booked) faults.push_back(fmt::format("he has {} {} instead of {}", found, what, booked));
        booked = found;
    };
    expect("gold", balance, profile().gold);
    expect("trophies", _trophies, profile().TrophyNum);
    const int experience = allExperience();
    _experience = std::clamp(experience, _experience, _experience + std::exchange(_mostExperience, 0));
    expect("experience", _experience, experience);
}

void Ledger::book(const std::string& kind, int gold) {
    balance += gold;
    ++sums[kind].times;
    sums[kind].gold += gold;
    _isDue = true;
}

void Ledger::book(const std::string& round, const RoundReward& reward) {
    book(round, reward.gold);
    _trophies += reward.trophies;
    _mostExperience = reward.fights * (reward.isWon ? experienceOfWin : 1);
}

bool Ledger::bookOnce(const std::string& kind, const std::string& name, int gold, bool isKept) {
    if (isKept) _seen.insert(kind + " " + name);
    const bool isNew = _given.insert(kind + " " + name).second;
    if (isNew) book(kind, gold);
    return isNew;
}

// ---- what there is to book

void Ledger::bookRound() {
    const GameManager& match = *GameManager::Instance();
    const bool isWon = match.isLeftWin;
    switch (match.duelType) {
        case DuelType::One: return book("round alone", RoundReward::againstComputer(match.AiLevel, isWon));
        case DuelType::Two: return book("round of two", RoundReward::ofTwoPlayers());
        case DuelType::TeamBattle:
            return book("round of teams",
                        RoundReward::ofTeams(TeamBattleManager::GetInstance().fallenComputers()));
        case DuelType::NetworkTwo: return book("round over the network", RoundReward::overNetwork());
        case DuelType::Rank:
            if (isWon && profile().rankPoint <= _points && !isAtTop())
                faults.push_back("a won ranked fight brings no points");
            return book("round of a series", RoundReward::ranked(_division, isWon));
        case DuelType::Level:
            _hasBonus = false;
            return book("round of a chapter",
                        RoundReward::ofLevel(ChapterManager::getInstance().chosenChapter(), isWon));
        case DuelType::Lead: break;
    }
}

void Ledger::bookPass() {
    const LevelPassManager& pass = LevelPassManager::GetInstance();
    for (const PassConfig::Pass& row : tables().GetPassConfig().passList) {
        const std::string level = std::to_string(row.level);
        if (pass.HasReceived(row.level, false))
            bookOnce("free pass", level, goldAmong(row.nomalRewardTypes, row.nomalRewardIDs));
        if (pass.HasReceived(row.level, true))
            bookOnce("advanced pass", level, goldAmong(row.advancedRewardTypes, row.advancedRewardIDs));
    }
    for (const RedeemConfig::RedeemInfo& code : tables().GetRedeemConfig().redeemInfos)
        if (the<Preferences>().has(code.code))
            bookOnce("code", code.code, goldAmong({code.type}, {code.count}));
}

void Ledger::bookDivisions() {
    for (const int id : *profile().rankReceivedRewards)
        bookOnce("division", std::to_string(id),
                 tables().GetDivisionRewardConfig().getDivisionReward(id)->rewardGold);
}

// A video doubles a chapter's reward, and brings its weapon for nothing.
void Ledger::bookChapters() {
    for (const auto& taken : profile().levelSaveData->rewardedChapterList) {
        const ChapterConfig::Chapter& chapter = tables().GetChapterConfig().getChapter(taken.chapterId);
        const int times = _hasWatched ? 2 : 1;
        if (bookOnce("chapter", std::to_string(taken.chapterId), times * chapter.rewardGoldEx))
            _trophies += times * chapter.rewardCupEx;
        if (taken.weaponId > 0) bookOnce("weapon", std::to_string(taken.weaponId), 0);
    }
    const SystemConfig& prices = tables().GetSystemConfig();
    for (; _revives < ChapterManager::getInstance().getCurrentLevelRevivedCount(); ++_revives)
        book("revive", _revives == 1 ? -prices.re1 : -prices.re2);
}

void Ledger::bookThings() {
    for (const PackItemType type : {PackItemType::Weapon, PackItemType::Skin}) {
        const Collection& all = Collection::of(type);
        for (const int id : all.owned(false)) {
            const UnlockItemSource source = all.source(id);
            const bool isBought =
                source == UnlockItemSource::GOLD || (source == UnlockItemSource::GOLDORVIDEO && !_hasWatched);
            bookOnce(type == PackItemType::Weapon ? "weapon" : "suit", std::to_string(id),
                     isBought ? -all.price(id) : 0);
        }
    }
}

// The task and the videos for gold come anew with each date.
void Ledger::bookDay() {
    if (App::current().has<DailyTaskManager>()) {
        const DailyTaskManager& task = DailyTaskManager::GetInstance();
        const std::string date = DateTime::ofTicks(task.refreshDataTime).text();
        if (task.taskFinsh)
            bookOnce("task", date, tables().GetTaskConfig().GetTask(task.curTaskID)->reward, false);
    }
    if (*profile().buyGoldTime == DateTime()) return;
    const SystemConfig& system = tables().GetSystemConfig();
    const int gold[] = {system.gold1ByVideo, system.gold2ByVideo, system.gold3ByVideo, system.gold4ByVideo,
                        system.gold5ByVideo};
    for (int video = 0; video < system.goldVideoTimesPerDay - profile().buyGoldTimes; ++video)
        bookOnce("video", fmt::format("{} {}", profile().buyGoldTime->midnight().text(), video), gold[video],
                 false);
}

// Last of all: what is left over must be one prize of the wheel.
void Ledger::bookWheel() {
    const TurnTableManager& wheels = TurnTableManager::GetInstance();
    const auto& table = *tables().GetTurnTableConfig().GetTurnTableDataConfig(wheel);
    const int goldSpins = wheels.GetTurnTableRewardCount(wheel, false),
              spins = wheels.GetTurnTableTotalRewardCount(wheel);
    if (std::exchange(_goldSpins, goldSpins) != goldSpins) book("spin", -table.price);
    else if (spins != _spins && !_hasWatched && sums.contains("free spin"))
        faults.push_back("another spin was free");
    else if (spins != _spins && !_hasWatched) book("free spin", 0);
    if (std::exchange(_spins, spins) == spins) return;
    const int rest = profile().gold - balance;
    const auto isIt = [&](const auto& slot) { return goldAmong({slot.type}, {slot.id}) == rest; };
    if (std::ranges::any_of(table.turnTableProbabilities, isIt)) book("prize", rest);
}
