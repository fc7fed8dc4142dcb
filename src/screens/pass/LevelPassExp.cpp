#include "screens/pass/LevelPassExp.h"

#include "match/state/INetworkDuel.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<LevelPassExp> registered("LevelPassExp");
}

void LevelPassExp::describe(Fields& f) {
    f("_objPassBG", _objPassBG)("_objPassReddot", _objPassReddot)("_objPassBG2", _objPassBG2);
    f("_txtLevel", _txtLevel)("_imgExp", _imgExp)("isMainView", isMainView);
    f.operation("OnLevelPassClick", &LevelPassExp::OnLevelPassClick);
}

void LevelPassExp::created() {
    LevelPassManager::GetInstance().canReceiveChangeEvent.add(this, &LevelPassExp::Refresh);
}

void LevelPassExp::Refresh() {
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    SetData(grade.Level(), grade.GetExpPercentage(), LevelPassManager::GetInstance().CanReceive());
}

void LevelPassExp::SetData(int level, float expProgress, bool canReceive) {
    _objPassBG->show(canReceive);
    _objPassReddot->show(canReceive);
    _objPassBG2->show(!canReceive);
    _txtLevel->setKey("Label/Grade", level);
    _imgExp->fill = expProgress;
}

void LevelPassExp::OnLevelPassClick() {
    if (LevelPassManager::GetInstance().isActive) UI::Common::Effect::rebound(&object(), [this] { open(); });
}

void LevelPassExp::open() const {
    if (the<NetworkDuels>().isPlayerReady()) return;
    StatUtilEvent::OnLevelPassShowEvent("pass_show", isMainView ? "2_1" : "2_2", 0, 0, 0);
    UIHandler::OpenLevelPassView({}, 0);
}
