#include "weapons/classic/Paw.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"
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
    f("upgradeTime", upgradeTime)("damage", damage)("impactForce", impactForce)("size", size);
}

void Paw::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_pawDatas", _pawDatas)("speed", speed)("_aimTime", _aimTime);
    f("_attackAudioClips", _attackAudioClips);
    f.operation("UpdatePawData", &Paw::UpdatePawData).operation("PlayAttack", &Paw::PlayAttack);
}

void Paw::startRound() {
    ClassicWeapon::startRound();
    UpdatePawData(0);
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
    if (_upgradeTime >= _pawDatas[next - 1].upgradeTime) announce(&Paw::UpdatePawData, _curPawIndex + 1);
}

void Paw::UpdatePawData(int stage) {
    const PawData& now = _pawDatas.at(static_cast<size_t>(stage));
    _curPawIndex = stage;
    _upgradeTime = 0;
    setSize(now.size);
    if (_second) _second->setLocalScale({now.size, now.size, 1});
    for (Object* paw : {&object(), _second.get()}) {
        if (!paw) continue;
        CollisionWeapon& blows = *paw->get<CollisionWeapon>();
        blows.DAMAGE = now.damage;
        for (float CollisionWeapon::*push :
             {&CollisionWeapon::chocpowerWeapon, &CollisionWeapon::chocpowerTete,
              &CollisionWeapon::chocpowerMember, &CollisionWeapon::chocpowerSmallMember})
            blows.*push *= now.impactForce / _impactForce;
    }
    _impactForce = now.impactForce;
}

// ---- the dash

void Paw::OnSkillStart() {
    Powerhit = _fireDir.normalized();
}

void Paw::OnSkillStep() {
    if (_curTime < _aimTime && _direction != Vec2()) Powerhit = _direction.normalized();
    Game::drive(*_rigidbody, Powerhit * speed);
    Game::driveTo(*_second->get<Body>(), _rigidbody->position(), speed);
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
    PlaySound(_attackAudioClips);
}
