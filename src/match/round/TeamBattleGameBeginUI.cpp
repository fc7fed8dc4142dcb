#include "match/round/TeamBattleGameBeginUI.h"

#include "engine/draw/Smooth.h"
#include "engine/widgets/Screen.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "profile/config/Global.h"

namespace {
const Registered<TeamBattleGameBeginUI> registered("TeamBattleGameBeginUI");
}

void TeamBattleGameBeginUI::describe(Fields& f) {
    f("_txtScores", _txtScores)("_transPlayer", _transPlayer)("_mainCamera", _mainCamera)("_offset", _offset);
}

void TeamBattleGameBeginUI::Init(bool isTeamBattle) {
    object().show(isTeamBattle);
    if (!isTeamBattle) return;
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    for (size_t i = 0; i < _txtScores.size(); ++i) {
        const int fighter = static_cast<int>(i);
        Text& score = *_txtScores[i];
        score.object().show(teams.IsPlayerActive(fighter));
        score.set(std::to_string(teams.GetPlayerScore(fighter)));
        score.color = paintOf(colorOf(Global::ColorConfig::teamBattleColors, teams.GetTeamID(fighter)));
    }
}

void TeamBattleGameBeginUI::lateFrame() {
    for (size_t i = 0; i < std::min(_txtScores.size(), _transPlayer.size()); ++i) {
        Object& score = _txtScores[i]->object();
        score.show(_transPlayer[i]->isShown());
        const Vec2 head = Smooth::placeOf(*_transPlayer[i]).origin;
        score.setPosition(the<Screen>().toUnits(_mainCamera->toScreen(head + _offset)));
    }
}
