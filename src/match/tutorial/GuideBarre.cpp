#include "match/tutorial/GuideBarre.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/tutorial/GameGuide_1.h"
#include "match/tutorial/Guide_Event_1.h"
#include "profile/common/AudioManager.h"

namespace {
const Registered<GuideBarre> registered("GuideBarre");
}

void GuideBarre::describe(Fields& f) {
    barre::describe(f);
    f("isAi", isAi)("guide_Event_1", guide_Event_1)("gameGuide_1", gameGuide_1);
    f("_gamingPlayerMananger", _gamingPlayerMananger);
}

void GuideBarre::step() {
    if (!playerRoot) return;  // the stage is not set yet
    followHead();
    if (stop) return;
    const bool changed = Hp != HpMemo;
    showChange();
    if (!isAi) return;
    if (changed) gameGuide_1->OnGuideHitEvent();
    if (Hp <= 0) fall();
}

void GuideBarre::fall() {
    stop = true;
    guide_Event_1->dead.raise();
    Audio::AudioManager::Instance().PlayAudioEffect("knocked_out");
    _gamingPlayerMananger->playerRoots.at(1)->deadAnimation();
}
