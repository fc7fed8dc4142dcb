#include "screens/results/RankInfo.h"

#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/RankUpperLayer.h"
#include "screens/results/TierBadge.h"

#include <cmath>

using Rank::RankManager;

namespace {

const Registered<RankInfo> registered("RankInfo");

const DivisionConfig& table() {
    return ConfigsManager::getInstance().GetDivisionConfig();
}

const DivisionConfig::Division& division(int rank) {
    return table().getDivision(rank);
}

// What the bar begins with: the goal of the nearest lower division that has another one.
int floorOf(int rank) {
    const int aim = division(rank).aimScore;
    for (int lower = rank - 1; lower >= 1; --lower)
        if (division(lower).aimScore < aim) return division(lower).aimScore;
    return 0;
}

}  // namespace

void RankInfo::describe(Fields& f) {
    f("stars", stars)("rankIcon", rankIcon)("rankName", rankName)("rankBar", rankBar)("rankCurr", rankCurr);
    f("rankNext", rankNext)("rankPass", rankPass);
    f("_showPage", _showPage)("animateSec", animateSec);
}

int RankInfo::starsOf(int rank) {
    return rank % 5 == 0 ? 5 : rank % 5;
}

void RankInfo::showStars(const std::vector<Ref<Object>>& stars, int count) {
    for (const Ref<Object>& star : stars) star->show(count-- > 0);
}

bool RankInfo::isAtTop(int point) const {
    return point >= table().divisions.back().min;
}

void RankInfo::firstRun() {
    const RankManager& ranked = RankManager::getInstance();
    const int now = ranked.getCurrRank(), points = ranked.getCurrRankPoint();
    const bool isSeriesOver = _showPage != RankShowPage::MainScene;
    rank = isSeriesOver ? ranked.getPreRank() : now;
    rankPoint = isSeriesOver ? ranked.getPreRankPoint() : points;
    refresh(rank, rankPoint);
    setPass(points);
    if (isSeriesOver) updateInfo(now, points);
}

void RankInfo::destroyed() {
    if (_celebration) _celebration->object().destroy();
}

// ---- how it stands

void RankInfo::refresh(int rank, int rankPoint) {
    showStars(stars, starsOf(rank));
    rankIcon->show(division(rank).idDivision);
    rankName->setKey(division(rank).title);
    rankCurr->set(std::to_string(rankPoint));
    setRankNext(rank, rankPoint);
    setProcessBar(rank, rankPoint);
}

void RankInfo::setRankNext(int rank, int point) {
    const bool isTop = isAtTop(point);
    rankNext->object().show(!isTop || _showPage == RankShowPage::MainScene);
    if (isTop) rankNext->setKey("Division/MaxScoreTip", point);
    else rankNext->setKey("Division/Nextstar", division(rank).max - point);
}

void RankInfo::setProcessBar(int rank, int point) {
    const int from = floorOf(rank), aim = division(rank).aimScore;
    rankBar->fill =
        isAtTop(point) || aim <= from ? 1 : static_cast<float>(point - from) / static_cast<float>(aim - from);
}

void RankInfo::setPass(int point) {
    if (!rankPass) return;
    const bool isTop = isAtTop(point);
    rankPass->object().show(!isTop || _showPage == RankShowPage::MainScene);
    if (isTop) return rankPass->setKey("Division/Maxrank");
    const int most = ConfigsManager::getInstance().GetSystemConfig().maxDivision;
    const double part = std::cbrt(static_cast<double>(point) / std::max(1, most)) * 100;
    rankPass->setKey("Division/BetterLower", fmt::format("{:.2f}", part));
}

// ---- how it changes

void RankInfo::updateInfo(int rank, int rankPoint) {
    if (isRunAnimate) return;
    isRunAnimate = true;
    nextRank = rank;
    nextRankPoint = rankPoint;
    const int before = division(this->rank).idDivision, after = division(rank).idDivision;
    updateType = after > before   ? RankUpdateType::Up
                 : after < before ? RankUpdateType::Down
                                  : RankUpdateType::None;
    currRankPoint = static_cast<float>(this->rankPoint);
    perPointAdd = static_cast<float>(rankPoint - this->rankPoint) / animateSec;
}

// The division that holds the points, between the one it starts from and the one it leads to.
int RankInfo::passing(int point) const {
    int shown = rank;
    while (shown < nextRank && point >= division(shown).max) ++shown;
    while (shown > nextRank && point < division(shown).min) --shown;
    return shown;
}

void RankInfo::frame() {
    if (!isRunAnimate) return;
    currRankPoint += perPointAdd * the<Clock>().frame();
    const int point = static_cast<int>(currRankPoint);
    refresh(passing(point), point);
    const bool isRising = nextRankPoint >= rankPoint;
    const auto goal = static_cast<float>(nextRankPoint);
    if (isRising ? currRankPoint < goal : currRankPoint > goal) return;
    isRunAnimate = false;
    refresh(nextRank, nextRankPoint);
    if (updateType == RankUpdateType::Up) showRankUpperLayer();
}

void RankInfo::showRankUpperLayer() {
    auto* layer = UIHandler::open<RankUpperLayer>("Prefabs/UI/Rank/RankUpperLayer", UIHandler::toast());
    if (!layer) return;
    _celebration = layer;
    layer->setStar(starsOf(nextRank));
    layer->setRankIcon(division(nextRank).idDivision);
}
