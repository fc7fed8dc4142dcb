#include "weapons/projectile/JugglingStick.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<JugglingStick> registered("JugglingStick");
const OnlineWeapon<JugglingStick> online("NetworkJugglingStick",
                                         {{"SetSkillActive", "RPCSetSkillActive"},
                                          {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                          {"SetSkillCD", "RPCSetSkillCD"}});
constexpr float spin = 500;  // degrees a second
}  // namespace

void JugglingStick::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_fireInterval", _fireInterval)("_skillFireInterval", _skillFireInterval);
    f("_throwSpeed", _throwSpeed)("_bulletPre", _bulletPre)("_apart", _apart);
}

void JugglingStick::step() {
    TimedSkill::step();
    if (!decides() || !_playerRoot) return;
    UpdateFire();
    if (_isUsingSkill) holdApart();
}

// Or nobody would see that there are two.
void JugglingStick::holdApart() {
    const Vec2 back(isLeft() ? 1.0f : -1.0f, 0.6f);
    _playerRoot->tranHandRight->get<Body>()->addForce(back * _apart);
}

void JugglingStick::UpdateFire() {
    if (!_throws.due(_isUsingSkill ? _skillFireInterval : _fireInterval)) return;
    _fromRight = _isUsingSkill && !_fromRight;
    JugglingStickBullet* thrown = _bullets.TryGetBulletByPool(*this, _bulletPre.get());
    if (!thrown) return;
    Object &left = *_playerRoot->tranHandLeft, &right = *_playerRoot->tranHandRight;
    const Vec2 way = _direction.normalized() + Vec2(0, 1);
    thrown->OnThrow(_fromRight ? right : left, _fromRight ? left : right, way * _throwSpeed, spin);
}

void JugglingStick::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _second->show(active);
}

}  // namespace Game
