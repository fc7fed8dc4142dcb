#include "screens/results/ResultPage.h"

#include "engine/object/World.h"
#include "match/round/GameBegin.h"
#include "match/round/GameEndCtrl.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/MatchFighter.h"
#include "screens/showcase/PlayerSpine.h"

using Rank::RankManager;

namespace {
const Registered<ResultPage> registered("ResultPage");
constexpr float handsOff = 0.5f;  // seconds
}  // namespace

void ResultPage::describe(Fields& f) {
    f("_txtDivisionScore", _txtDivisionScore)("_txtScoreBuf", _txtScoreBuf)("_objDetail", _objDetail);
    f("_fighter", _fighter)("_gained", _gained)("_lost", _lost);
    f.operation("continueDuel", &ResultPage::continueDuel);
    f.operation("OnClickBack", &ResultPage::OnClickBack);
    f.operation("showScoreDetail", &ResultPage::showScoreDetail);
    f.operation("showReward", &ResultPage::showReward);
}

void ResultPage::init() {
    const RankManager& ranked = RankManager::getInstance();
    _objDetail->show(!ranked.GetRankPointInfos().empty());  // defeats that cost nothing leave none
    showScore();
    MatchFighter::dress(*_fighter, 0);
    const bool isWon = ranked.isBattleWin();
    _fighter->PlayAnimation(isWon ? "cheer" : "fall", isWon);
    callLater("showReward", handsOff);
}

void ResultPage::showScore() {
    const RankManager& ranked = RankManager::getInstance();
    const int score = ranked.ballteEndScore(), more = ranked.getRankAddRate();
    _txtDivisionScore->set(fmt::format("{}{}", score >= 0 ? "+" : "", score));
    _txtDivisionScore->color = score >= 0 ? _gained : _lost;
    if (more > 0) _txtScoreBuf->set(fmt::format("+{}%", more));
}

void ResultPage::continueDuel() {
    if (!_isClickContinue) return;
    GameBegin::GetInstance()->object().get<GameEndCtrl>()->startNextSeries();
    object().destroy();
}

void ResultPage::OnClickBack() {
    if (_isClickContinue) the<World>().load("Main");
}

void ResultPage::showScoreDetail() {
    UIHandler::make("Prefabs/UI/Rank/ScoreDetailDialog", object().parent());
}
