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
    f("_throwSpeed", _throwSpeed)("_bulletPre", _bulletPre);
}

void JugglingStick::step() {
    TimedSkill::step();
    if (decides() && _playerRoot) UpdateFire();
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
