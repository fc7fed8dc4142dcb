#include "weapons/classic/Torch.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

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
    if (!decides() || !_dirPlayer || now < createFlameLimitTime) return;
    createFlameLimitTime = now + the<Random>().range(1, 3);
    announce(&Torch::PlayFlame);
    if (_isUsingSkill || torchFlames.inUse() >= maxTorchCount) return;
    TorchFlame* flame = torchFlames.TryGetBulletByPool(*this, torchFlamePrefab.get());
    if (!flame) return;
    flame->OnFire(object().toWorld({1.3f, 0}), Vec2(fireForce, 0).rotated(the<Random>().range(0.0f, 360.0f)));
    setDamage(_damage);
}

// Only the button waits at the start of a round.
void Torch::startRound() {
    ClassicWeapon::startRound();
    _curTime = 0;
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
    torchFlames.each([damage](TorchFlame& flame) { flame.object().get<CollisionWeapon>()->DAMAGE = damage; });
}

void Torch::OnSkillStep() {
    const Vec2 home = object().toWorld({1.3f, 0});
    torchFlames.each([&](TorchFlame& flame) {
        flame.object().get<Body>()->setVelocity((home - flame.object().position2()) * _callSpeed);
    });
}

void Torch::OnSkillTimeOver() {
    torchFlames.hide();
    EndSkill();
}
