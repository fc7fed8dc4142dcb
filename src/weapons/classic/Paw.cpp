#include "weapons/classic/Paw.h"

#include "match/controls/Joystick.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<Paw> registered("Paw");
const OnlineWeapon<Paw> online("NetworkPaw", {{"SetSkillActive", "RpcSkillActive"},
                                              {"SetReadyEffectActive", "RpcSetSkillReadyEffectState"},
                                              {"UpdatePawData", "RpcUpdatePawScale"},
                                              {"SetSkillCD", "RpcSkillEnd"}});
constexpr float betweenHits = 0.1f;  // seconds
}  // namespace

void PawData::describe(Fields& f) {
    f("upgradeTime", upgradeTime)("damage", damage)("impactForce", impactForce);
}

void Paw::describe(Fields& f) {
    TintedWeapon::describe(f);
    f("_pawDatas", _pawDatas)("speed", speed)("_aimTime", _aimTime);
    f("_attackAudioClips", _attackAudioClips)("_attackEffect", _attackEffect)("_transPaws", _transPaws);
    f("_otherReady", _otherReady)("_otherTrail", _otherTrail);
    f.operation("UpdatePawData", &Paw::UpdatePawData).operation("PlayAttack", &Paw::PlayAttack);
}

void Paw::startRound() {
    ClassicWeapon::startRound();
    _upgradeTime = 0;
    UpdatePawData(0);
}

void Paw::SetReadyEffectActive(bool active) {
    ClassicWeapon::SetReadyEffectActive(active);
    _otherReady->show(active);
}

void Paw::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _otherTrail->show(active);
}

void Paw::OnDisarm() {
    ClassicWeapon::OnDisarm();
    _second->hide();
}

void Paw::ExitDisarm() {
    ClassicWeapon::ExitDisarm();
    _second->show();
}

void Paw::step() {
    ClassicWeapon::step();
    if (!decides() || !_dirPlayer) return;
    _attackEffectTime -= Clock::step;
    const auto next = static_cast<size_t>(_curPawIndex) + 1;
    if (_isUsingSkill || next >= _pawDatas.size()) return;
    _upgradeTime += Clock::step;
    if (_upgradeTime < _pawDatas[next - 1].upgradeTime) return;
    _upgradeTime -= _pawDatas[next - 1].upgradeTime;
    announce(&Paw::UpdatePawData, _curPawIndex + 1);
}

void Paw::UpdatePawData(int stage) {
    if (stage < 0 || stage >= std::ssize(_pawDatas)) return;
    const PawData& now = _pawDatas[static_cast<size_t>(stage)];
    const float harder = stage == 0 ? now.impactForce / _impactForce : now.impactForce;
    const auto grown = static_cast<float>(stage);
    _curPawIndex = stage;
    _impactForce *= harder;
    for (Object* paw : {&object(), _second.get()}) {
        CollisionWeapon& blows = *paw->get<CollisionWeapon>();
        blows.DAMAGE = now.damage;
        for (float* push : {&blows.chocpowerWeapon, &blows.chocpowerTete, &blows.chocpowerMember,
                            &blows.chocpowerSmallMember})
            *push *= harder;
        paw->get<BoxCollider>()->setBoxSize({1.5f + 0.15f * grown, 1});
        paw->get<BoxCollider>()->setOffset({0.65f + 0.1f * grown, 0});
    }
    const float length = 0.3f + 0.07f * grown;
    for (const Ref<Object>& picture : _transPaws) picture->setLocalScale({length, 1, 1});
}

// ---- the dash

void Paw::OnSkillStart() {
    Powerhit = _fireDir.normalized() * (2 * std::min(_fireDir.length(), Joystick::full));
}

void Paw::OnSkillStep() {
    if (_curTime < _aimTime && _direction != Vec2()) Powerhit = _direction * 2;
    Game::drive(*_rigidbody, Game::insideArena(*_playerRoot, Powerhit * speed));
    Game::driveTo(*_second->get<Body>(), _rigidbody->position(), 2 * Powerhit.length() * speed);
}

void Paw::OnSkillTimeOver() {
    _upgradeTime = 0;
    EndSkill();
}

void Paw::collisionEnter(const Collision&) {
    if (!decides() || !_isUsingSkill || _attackEffectTime > 0) return;
    _attackEffectTime = betweenHits;
    announce(&Paw::PlayAttack);
}

void Paw::PlayAttack() {
    PlayAnyOf(_attackAudioClips);
    showAnew(*_attackEffect, _attackEffect->position2());
}
