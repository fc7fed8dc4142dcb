#include "weapons/transforming/BambooSpear.h"

#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<BambooSpear> registered("BambooSpear");
const OnlineWeapon<BambooSpear> online("NetworkBambooSpear",
                                       {{"SetSkillActive", "RPCSkillActive"},
                                        {"SetReadyEffectActive", "RPCReadyEffectActive"},
                                        {"SetBambooCount", "RPCSetBambooCount"}});
}  // namespace

void BambooSpear::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_minBambooCount", _minBambooCount)("_bambooIncreaseCount", _bambooIncreaseCount);
    f("_bambooWidth", _bambooWidth)("_reduceInterval", _reduceInterval)("_maxAttackCount", _maxAttackCount);
    f("_pieces", _pieces)("_boxCollider2D", _boxCollider2D)("_bambooPre", _bambooPre);
    f("_growClip", _growClip)("_breakClip", _breakClip);
    f.operation("SetBambooCount", &BambooSpear::SetBambooCount);
    f.operation("CreateBamboo", &BambooSpear::CreateBamboo);
}

void BambooSpear::OnSkillStep() {
    _tempBambooCount = std::min(_tempBambooCount + _bambooIncreaseCount, static_cast<float>(_pieces.size()));
    fitBox(_tempBambooCount);
    const int count = static_cast<int>(_tempBambooCount);
    if (count > _curBambooCount) announce(&BambooSpear::SetBambooCount, count);
    if (count >= static_cast<int>(_pieces.size())) EndSkill();
}

void BambooSpear::collisionEnter(const Collision&) {
    const double now = the<Clock>().seconds();
    if (!decides() || _isUsingSkill || now < _tempReduceTime || ++_tempAttackCount < _maxAttackCount) return;
    _tempAttackCount = 0;
    _tempReduceTime = now + static_cast<double>(_reduceInterval);
    if (_curBambooCount <= _minBambooCount) return;
    if (_curBambooCount - 1 > _minBambooCount) announce(&BambooSpear::CreateBamboo);
    fitBox(static_cast<float>(_curBambooCount - 1));
    announce(&BambooSpear::SetBambooCount, _curBambooCount - 1);
}

// The end in his hands stays where it is. It grows smoothly, or it would suddenly be in the middle of somebody.
void BambooSpear::fitBox(float count) {
    const float length = _bambooWidth * count;
    _boxCollider2D->setBoxSize({length, _boxCollider2D->boxSize().y});
    _boxCollider2D->setOffset({_pieces.front()->localPosition().x + length / 2, 0});
}

// ---- seen by everybody

void BambooSpear::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    SetBambooCount(_minBambooCount);
    fitBox(static_cast<float>(_minBambooCount));
}

void BambooSpear::ResetWeapon() {
    StaysLit::ResetWeapon();
    SetBambooCount(_minBambooCount);
    fitBox(static_cast<float>(_minBambooCount));
}

void BambooSpear::SetBambooCount(int count) {
    if (count > _curBambooCount) PlaySound(_growClip);
    _curBambooCount = count;
    for (size_t i = 0; i < _pieces.size(); ++i) _pieces[i]->show(static_cast<int>(i) < count);
}

void BambooSpear::CreateBamboo() {
    PlaySound(_breakClip);
    if (_curBambooCount < 1 || _curBambooCount > std::ssize(_pieces)) return;
    _bambooPre->object().setPosition(_pieces.at(static_cast<size_t>(_curBambooCount - 1))->position());
    _bambooPre->emit(1);
}

}  // namespace Game
