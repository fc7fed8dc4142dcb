#include "weapons/classic/Torch.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

using Game::ThrownBullet;

namespace {
const Registered<Torch> registered("Torch");
const OnlineWeapon<Torch> online("NetworkTorch", {{"SetSkillActive", "RpcTakeSkill"},
                                                  {"PlayFlame", "RpcShowFrame"},
                                                  {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void Torch::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("torchFlamePrefab", torchFlamePrefab)("_damage", _damage)("maxTorchCount", maxTorchCount)("fireForce",
                                                                                                fireForce);
    f("_callSpeed", _callSpeed)("flameAudioClips", flameAudioClips);
    f.operation("PlayFlame", &Torch::PlayFlame);
}

void Torch::collisionEnter(const Collision&) {
    const double now = the<Clock>().seconds();
    if (!decides() || !_dirPlayer || _isUsingSkill || now < createFlameLimitTime) return;
    createFlameLimitTime = now + the<Random>().range(1, 3);
    if (torchFlames.inUse() >= maxTorchCount) return;
    ThrownBullet* flame = torchFlames.TryGetBulletByPool(*this, torchFlamePrefab.get());
    if (!flame) return;
    flame->OnFire(object().toWorld({1.3f, 0}),
                  Vec2(fireForce, 0).rotated(the<Random>().range(20.0f, 160.0f)));
    setDamage(_damage);
    announce(&Torch::PlayFlame);
}

// Without a spark there is nothing to call.
void Torch::TakeSkill() {
    if (torchFlames.inUse() > 0) ClassicWeapon::TakeSkill();
}

void Torch::CheckSkillReady() {
    ClassicWeapon::CheckSkillReady();
    if (torchFlames.inUse() == 0) _isSkillReady = false;
}

void Torch::setDamage(float damage) {
    torchFlames.each(
        [damage](ThrownBullet& flame) { flame.object().get<CollisionWeapon>()->DAMAGE = damage; });
}

void Torch::OnSkillStep() {
    const Vec2 home = object().toWorld({1.3f, 0});
    torchFlames.each([&](ThrownBullet& flame) {
        flame.object().get<Body>()->setVelocity((home - flame.object().position2()) * _callSpeed);
    });
}

void Torch::OnSkillTimeOver() {
    torchFlames.hide();
    EndSkill();
}
