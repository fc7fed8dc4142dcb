#include "match/arena/endgame.h"

#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"

namespace {

const Registered<endgame> registered("endgame");

// Some weapons take the place of a leg.
bool isLeg(const Object& object) {
    return object.name().find("FireLeg") != std::string::npos;
}

}  // namespace

void endgame::describe(Fields& f) {
    f("_colliders", _colliders).operation("ShowRebound", &endgame::ShowRebound);
}

void endgame::OnInit(IRoundEnd* end, Duel::DuelType type) {
    gameEndCtrl = end;
    isTeamBattle = type == Duel::DuelType::TeamBattle;
    GameSettingHelper& settings = GameSettingHelper::Instance();
    _mapSetting = isTeamBattle                         ? &settings.map
                  : type == Duel::DuelType::NetworkTwo ? &settings.networkMap
                                                       : nullptr;
}

void endgame::SetEnable(bool isEnable) {
    stop = !isEnable;
    for (const Ref<Collider>& collider : _colliders) collider->setEnabled(isEnable);
}

bool endgame::isWatching() const {
    return gameEndCtrl && !stop && !GameManager::Instance()->IsGameReadying;
}

void endgame::triggerEnter(Collider& other) {
    if (isWatching()) isOut(other.object());
}

void endgame::lookFor(const Object& part) {
    for (const Collider* zone : object().all<Collider>())
        if (isWatching() && zone->contains(part.position2())) return isOut(part);
}

void endgame::collisionEnter(const Collision& c) {
    if (isWatching() && !IsMapSetting(c)) isOut(c.otherObject());
}

// Neither his weapon nor his shield, wherever they fall.
void endgame::isOut(const Object& part) {
    if (!isPartOfFighter(part) && !isLeg(part)) return;
    const PlayerRoot* fighter = part.getAbove<PlayerRoot>();
    if (!fighter) return;
    if (isTeamBattle) gameEndCtrl->OnTeamFighterOut(fighter->playerIndex);
    else gameEndCtrl->OnDuelDecided(fighter->playerIndex != 0);
}

bool endgame::IsMapSetting(const Collision& c) {
    if (!_mapSetting || !_mapSetting->IsOpen() || c.points.empty() || !isPartOfFighter(c.otherObject()))
        return false;
    if (!_mapSetting->SetPointEffector(c.points.front())) return true;
    announce(&endgame::ShowRebound, c.points.front());
    if (const PlayerRoot* fighter = c.otherObject().getAbove<PlayerRoot>())
        fighter->barre->TakeDamage(the<Random>().range(0.1f, 0.2f));
    return true;
}

void endgame::ShowRebound(Vec2 at) {
    if (!decides()) GameSettingHelper::Instance().networkMap.SetPointEffector(at);
}
