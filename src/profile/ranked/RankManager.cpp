#include "profile/ranked/RankManager.h"

#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/DivisionRewardConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"

#include <cmath>

namespace Rank {

namespace {

UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

const std::vector<DivisionConfig::Division>& divisions() {
    return ConfigsManager::getInstance().GetDivisionConfig().divisions;
}

RankPointType inARow(int streak) {
    return static_cast<RankPointType>(std::min(streak, static_cast<int>(RankPointType::Penta)));
}

}  // namespace

void RankManager::load() {
    checkRank();
    saveDivisionReward();  // also of the first one, which nobody rises to
    checkBuff();
}

// ---- the division

// The first row is no division; the last one has no upper end.
void RankManager::checkRank() {
    const int points = getCurrRankPoint(), last = static_cast<int>(divisions().size()) - 1;
    for (int rank = 1; rank <= last; ++rank) {
        const DivisionConfig::Division& division = divisions()[rank];
        if (points < division.min || (points >= division.max && rank < last)) continue;
        _rank = rank;
        return;
    }
}

int RankManager::getCurrRankPoint() const {
    return profile().rankPoint;
}

int RankManager::getRankAI() const {
    return ConfigsManager::getInstance().GetDivisionConfig().getDivision(_rank).aiLevel;
}

void RankManager::setPoints(int64_t points) {
    const int before = _rank;
    profile().rankPoint = static_cast<int>(std::max<int64_t>(points, std::numeric_limits<int>::min()));
    checkRank();
    if (_rank == before) return;
    saveDivisionReward();
    onDivisionAcquired(_rank);
}

// ---- a series

void RankManager::gameStart() {
    _series = {.preRank = _rank, .preRankPoint = getCurrRankPoint(), .infos = {}};
    _isRankMode = true;
}

bool RankManager::win() {
    ++_series.wins;
    ++_series.winsInARow;
    _series.lossesInARow = 0;
    endBattle();
    addRankPoint(base(_series.winsInARow));
    return isSeriesOver();
}

bool RankManager::loss() {
    ++_series.lossesInARow;
    _series.winsInARow = 0;
    endBattle();
    minusRankPoint(base(_series.lossesInARow));
    return isSeriesOver();
}

// The points of a win or loss, by how many of them there were in a row.
int RankManager::base(int streak) const {
    const std::vector<int>& points = ConfigsManager::getInstance().GetSystemConfig().winDidvision;
    return points.empty() ? 0 : points[std::min(static_cast<size_t>(streak), points.size() - 1)];
}

// Every weapon that the player owns adds two per cent. All of it is in single precision, or some sums would
// round up to another point.
void RankManager::addRankPoint(int p) {
    float multiplier = static_cast<float>(Weapon::WeaponManager::getInstance().countOwned()) * 0.02f + 1;
    if (!getRankBuffByType(RankBuffType::KratosGlory).Over()) multiplier += 1;
    const int gained = static_cast<int>(std::ceil(multiplier * static_cast<float>(p)));
    _series.addScore += gained - p;
    _series.originScore += p;
    _series.infos.push_back({inARow(_series.winsInARow), gained});
    const int most = divisions().empty() ? std::numeric_limits<int>::max() : divisions().back().max;
    setPoints(std::min(int64_t{getCurrRankPoint()} + gained, int64_t{most}));
}

void RankManager::minusRankPoint(int point) {
    if (!getRankBuffByType(RankBuffType::KratosAegis).Over()) return;
    _series.infos.push_back({inARow(_series.lossesInARow), -point});
    const bool isSpared = ConfigsManager::getInstance().GetDivisionConfig().getDivision(_rank).dropKey == 1;
    if (isSpared) _series.infos.push_back({RankPointType::Protect, point});
    setPoints(int64_t{getCurrRankPoint()} - (isSpared ? 0 : point));
}

void RankManager::showSeriesEnd() const {
    if (isBattleWin()) screens().ShowRankSuccessView();
    else screens().ShowRankFailView();
}

int RankManager::ballteEndScore() const {
    int score = 0;
    for (const RankPointInfo& info : _series.infos) score += info.rankPoint;
    return score;
}

int RankManager::getRankAddRate() const {
    if (_series.originScore == 0) return 0;
    const float rate = static_cast<float>(_series.addScore) / static_cast<float>(_series.originScore);
    return static_cast<int>(std::ceil(rate * 100));
}

// ---- buffs

void RankManager::checkBuff() {
    for (const std::string& stored : *profile().rankBuffs)
        if (std::unique_ptr<RankBuff> buff = RankBuff::parse(stored)) _buffs.push_back(std::move(buff));
    for (const RankBuffType type : {RankBuffType::KratosGlory, RankBuffType::KratosAegis})
        getRankBuffByType(type);
}

RankBuff& RankManager::getRankBuffByType(RankBuffType t) {
    for (const std::unique_ptr<RankBuff>& buff : _buffs) {
        if (buff->GetBuffType() != t) continue;
        if (buff->MendTime()) saveRankBuff();
        return *buff;
    }
    return *_buffs.emplace_back(RankBuff::newBuffByType(t));
}

bool RankManager::activeRankBuff(RankBuffType t) {
    RankBuff& buff = getRankBuffByType(t);
    if (!buff.Over()) return false;
    buff.Activate();
    saveRankBuff();
    return true;
}

void RankManager::saveRankBuff() const {
    std::vector<std::string> texts;
    for (const std::unique_ptr<RankBuff>& buff : _buffs) texts.push_back(buff->SaveData());
    profile().rankBuffs = texts;
}

void RankManager::endBattle() {
    ++_series.battles;
    for (const std::unique_ptr<RankBuff>& buff : _buffs) buff->End();
    if (Global::RankConfig::RANK_BUFF_COUNT_TYPE == RankBuffCountType::Count) saveRankBuff();
}

// ---- rewards of divisions

void RankManager::saveDivisionReward() {
    for (const auto& reward : ConfigsManager::getInstance().GetDivisionRewardConfig().divisionRewards)
        if (reward.divisionId <= _rank && !canReveiveReward(reward.id) && !hasReceivedReward(reward.id))
            profile().rankRewards->push_back(reward.id);
    profile().SaveRankRewards();
}

bool RankManager::canReveiveReward() const {
    return !profile().rankRewards->empty();
}

bool RankManager::canReveiveReward(int rewardId) const {
    return contains(*profile().rankRewards, rewardId);
}

bool RankManager::hasReceivedReward(int rewardId) const {
    return contains(*profile().rankReceivedRewards, rewardId);
}

void RankManager::receiveReward(int rewardId) {
    const auto* const reward =
        ConfigsManager::getInstance().GetDivisionRewardConfig().getDivisionReward(rewardId);
    if (!reward || hasReceivedReward(rewardId)) return;
    if (reward->rewardGold > 0) Gold::GoldManager::getInstance().addGold(reward->rewardGold);
    std::erase(*profile().rankRewards, rewardId);
    profile().rankReceivedRewards->push_back(rewardId);
    profile().SaveRankRewards();
    profile().SaveRankReceivedRewards();
}

}  // namespace Rank
