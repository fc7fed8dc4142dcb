#include "weapons/classic/FlyingBroom.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/state/paint.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<FlyingBroom> registered("FlyingBroom");
const OnlineWeapon<FlyingBroom> online("NetworkFlyingBroom", {{"SetSkillActive", "RpcTakeSkill"},
                                                              {"SetReadyEffectActive", "RpcSkillReady"},
                                                              {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void FlyingBroom::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("moveSpeed", moveSpeed)("_rideGravityScale", _rideGravityScale)("_rideDrag", _rideDrag);
    f("_rideDamage", _rideDamage);
    f("broomBody", broomBody);
}

void FlyingBroom::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    _damage = _collision->DAMAGE;
    ClassicWeapon::OnInit(manager, playerIndex);
}

// Over the network it stops carrying him when the round is over. Its dust stays until the next one.
void FlyingBroom::GameEndResetWeapon() {
    if (!link() || !_isUsingSkill) return;
    _isUsingSkill = false;
    lastUntilEnded();
    _rigidbody->setType(BodyType::dynamic);
}

// One that hung still would fetch him back to that place when he gets it again.
void FlyingBroom::OnDisarm() {
    _rigidbody->setType(BodyType::dynamic);
    ClassicWeapon::OnDisarm();
}

void FlyingBroom::SetWeaponColor(Color color, int) {
    broomBody->color = bodyColor = paintOf(color);
}

void FlyingBroom::OnSkillStep() {
    Game::ride(*_rigidbody, _direction, moveSpeed * Clock::step);
}

void FlyingBroom::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _rigidbody->setType(BodyType::dynamic);
    _rigidbody->setGravityScale(active ? _rideGravityScale : _gravityScale);
    _rigidbody->setDrag(active ? _rideDrag : 0);
    _collision->DAMAGE = active ? _rideDamage : _damage;
    if (active) broomBody->color = {};
}

void FlyingBroom::SetReadyEffectActive(bool active) {
    ClassicWeapon::SetReadyEffectActive(active);
    if (active) broomBody->color = bodyColor;
}
