#include "weapons/classic/Torch.h"

#include "match/controls/TwoHandController.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesWith.h"

namespace {
const Registered<Torch> registered("Torch");
const OnlineWeapon<Torch> online("NetworkTorch", {{"SetSkillActive", "RpcTakeSkill"},
                                                  {"PlayFlame", "RpcShowFrame"},
                                                  {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void Torch::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("torchFlamePrefab", torchFlamePrefab)("maxTorchCount", maxTorchCount)("fireForce", fireForce);
    f("_callSpeed", _callSpeed)("flameAudioClips", flameAudioClips);
    f.operation("PlayFlame", &Torch::PlayFlame).operation("LightButton", &Torch::LightButton);
}

void Torch::step() {
    Shooting::step();
    if (!decides() || !_dirPlayer || _isUsingSkill || _isLit == canUseSkill()) return;
    _isLit = canUseSkill();
    announce(&Torch::LightButton, _isLit);
}

void Torch::LightButton(bool lit) {
    if (hasButton()) TwoHandController::GetInstance().SetSkillActiveState(lit);
}

void Torch::collisionEnter(const Collision&) {
    const double now = the<Clock>().seconds();
    if (!decides() || !_dirPlayer || now < createFlameLimitTime) return;
    createFlameLimitTime = now + the<Random>().range(1, 3);
    announce(&Torch::PlayFlame);
    if (_isUsingSkill || torchFlames.inUse() >= maxTorchCount) return;
    TorchFlame* flame = torchFlames.TryGetBulletByPool(*this, torchFlamePrefab.get());
    if (!flame) return;
    Game::LeavesWith::tie(flame->object(), _playerRoot->object());
    flame->OnFire(firePlace(), Vec2(fireForce, 0).rotated(the<Random>().range(0.0f, 360.0f)));
}

// Only the button waits at the start of a round.
void Torch::startRound() {
    ClassicWeapon::startRound();
    _curTime = 0;
    _isLit = true;
}

void Torch::CheckSkillReady() {
    ClassicWeapon::CheckSkillReady();
    if (!canUseSkill()) _isSkillReady = false;
}

void Torch::OnSkillStart() {
    torchFlames.each([](TorchFlame& flame) { flame.callHome(); });
}

void Torch::OnSkillStep() {
    const Vec2 home = firePlace();
    torchFlames.each([&](TorchFlame& flame) {
        flame.object().get<Body>()->setVelocity((home - flame.object().position2()) * _callSpeed);
    });
}

void Torch::OnSkillTimeOver() {
    torchFlames.hide();
    EndSkill();
}
