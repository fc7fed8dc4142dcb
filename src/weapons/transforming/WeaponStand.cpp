#include "weapons/transforming/WeaponStand.h"

#include "engine/physics/Collider.h"
#include "match/controls/Joystick.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/setSolid.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<WeaponStand> registered("WeaponStand");
const Registered<StandAreaTrigger> registeredArea("StandAreaTrigger");
const OnlineWeapon<WeaponStand> online("NetworkStand", {{"SetSkillActive", "RpcSetState"},
                                                        {"SetReadyEffectActive", "RpcShowReadySkillEffect"},
                                                        {"SetSkillCD", "RpcSetSkillActiveAndCD"},
                                                        {"ShowStandEffect", "RpcShowStandEffect"},
                                                        {"UnFreezeLeg", ""}});
constexpr float ringAlpha = 130 / 255.0f;
constexpr float nearlyFull = 0.98f;
constexpr float towardsHim = 0.87f;  // cosine of 30 degrees: with keys there are eight ways
}  // namespace

void WeaponStand::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_aimPointSpeed", _aimPointSpeed)("_aimReach", _aimReach)("_img", _img)("_dial", _dial);
    f("_ring", _ring)("_fallTime", _fallTime).operation("UnFreezeLeg", &WeaponStand::UnFreezeLeg);
    f("_area", _area)("_aimPoint", _aimPoint)("_standEffect", _standEffect);
    f.operation("ShowStandEffect", &WeaponStand::ShowStandEffect);
}

void WeaponStand::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (Object* part : {&_area->object(), &_aimPoint->object(), _standEffect.get()}) putInScene(*part);
    LeavesWith::tie(*_standEffect, _playerRoot->object());
}

void WeaponStand::SetWeaponColor(Color color, int) {
    _dial->color = _ring->color = paintOf(color);
    _ring->color.a = ringAlpha;
}

void WeaponStand::OnSkillStart() {
    _aimPoint->teleport(object().position2(), 0);
    _area->teleport(object().position2(), 0);
    _ride.begin(*_playerRoot, _stateTime + 1);
}

void WeaponStand::OnSkillStep() {
    _ride.follow();
    const Vec2 way = aimed() - _aimPoint->position();
    _aimPoint->setVelocity(way.normalized() * std::min(_aimPointSpeed, way.length() / Clock::step));
}

// Keys always push all the way, so that says whom he means, and not how far away that is.
Vec2 WeaponStand::aimed() const {
    if (_dirPlayer->isComputer()) return nearestEnemy().tranBodyUpper->position2();
    const Vec2 middle = _area->position(), aim = _direction.normalized();
    Vec2 way = _direction * _aimReach;
    if (_direction.length() < nearlyFull * Joystick::full) return middle + way;
    for (int i = 0; const PlayerRoot* fighter = fighterAt(i); ++i) {
        const Vec2 his = fighter->tranBodyUpper->position2() - middle;
        const bool isMeant = isEnemy(*fighter) && dot(aim, his.normalized()) > towardsHim;
        if (isMeant && his.length() < way.length()) way = his;
    }
    return middle + way;
}

bool WeaponStand::isEnemy(const PlayerRoot& fighter) const {
    const uint32_t enemies = TeamBattleManager::enemyMask(solidLayer(object()));
    return fighter.object().isShown() && enemies >> fighter.tranBodyUpper->layer() & 1;
}

void WeaponStand::OnSkillTimeOver() {
    announce(&WeaponStand::ShowStandEffect, _aimPoint->position());
    _ride.end();
    root(true);
    callLater("UnFreezeLeg", _fallTime);
    EndSkill();
}

void WeaponStand::UnFreezeLeg() {
    cancelCalls("UnFreezeLeg");
    root(false);
}

void WeaponStand::GameEndResetWeapon() {
    if (!_isUsingSkill) return;
    _ride.end();
    EndSkill();
}

void WeaponStand::undoSkill() {
    _ride.end();
    UnFreezeLeg();
    _standEffect->hide();
}

// Their own drag stays as it is: a fighter's parts have one, and would lack it for the rest of the match.
void StandAreaTrigger::triggerStay(Collider& other) {
    Body* body = other.body();
    if (!body || body->type() != BodyType::dynamic) return;
    const float left = 1 / (1 + _drag * Clock::step);
    body->setVelocity(body->velocity() * left);
    body->setAngularVelocity(body->angularVelocity() * left);
}

// ---- seen by everybody

void WeaponStand::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _area->object().show(active);
    _aimPoint->object().show(active);
    _img->show(!active);
    setSolid(object(), !active);
}

void WeaponStand::ShowStandEffect(Vec2 place) {
    showAnew(*_standEffect, place);
}

}  // namespace Game
