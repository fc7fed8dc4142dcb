#include "weapons/transforming/BambooSpear.h"

#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<BambooSpear> registered("BambooSpear");
const OnlineWeapon<BambooSpear> online("NetworkBambooSpear",
                                       {{"SetSkillActive", "RPCSkillActive"},
                                        {"SetReadyEffectActive", "RPCReadyEffectActive"},
                                        {"SetSize", "RPCSetSize"}});
}  // namespace

void BambooSpear::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_minBambooCount", _minBambooCount)("_bambooIncreaseCount", _bambooIncreaseCount);
    f("_bambooWidth", _bambooWidth)("_reduceInterval", _reduceInterval)("_maxAttackCount", _maxAttackCount);
    f("_pieces", _pieces)("_boxCollider2D", _boxCollider2D)("_bambooPre", _bambooPre);
    f("_growClip", _growClip)("_breakClip", _breakClip);
    f.operation("SetSize", &BambooSpear::SetSize);
    f.operation("CreateBamboo", &BambooSpear::CreateBamboo);
}

void BambooSpear::OnSkillStep() {
    _tempBambooCount = std::min(_tempBambooCount + _bambooIncreaseCount, static_cast<float>(_pieces.size()));
    announce(&BambooSpear::SetSize, _tempBambooCount);
    if (_tempBambooCount >= static_cast<float>(_pieces.size())) EndSkill();
}

void BambooSpear::collisionEnter(const Collision&) {
    const double now = the<Clock>().seconds();
    if (!decides() || _isUsingSkill || now < _tempReduceTime || ++_tempAttackCount < _maxAttackCount) return;
    _tempAttackCount = 0;
    _tempReduceTime = now + static_cast<double>(_reduceInterval);
    if (_curBambooCount <= _minBambooCount) return;
    if (_curBambooCount - 1 > _minBambooCount) announce(&BambooSpear::CreateBamboo);
    announce(&BambooSpear::SetSize, static_cast<float>(_curBambooCount - 1));
}

// The end in his hands stays where it is. It grows smoothly, or it would suddenly be inside somebody.
void BambooSpear::fitBox(float count) {
    const float length = _bambooWidth * count;
    _boxCollider2D->setBoxSize({length, _boxCollider2D->boxSize().y});
    _boxCollider2D->setOffset({_pieces.front()->localPosition().x + length / 2, 0});
}

// ---- seen by everybody

void BambooSpear::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    _curBambooCount = _minBambooCount;
    _pieceScale = _pieces.front()->localScale();
    SetSize(static_cast<float>(_minBambooCount));
}

void BambooSpear::ResetWeapon() {
    StaysLit::ResetWeapon();
    SetSize(static_cast<float>(_minBambooCount));
}

void BambooSpear::SetSize(float count) {
    if (count < 1 || count > static_cast<float>(_pieces.size())) return;
    if (static_cast<int>(count) > _curBambooCount) PlaySound(_growClip);
    _curBambooCount = static_cast<int>(count);
    fitBox(count);
    for (size_t i = 0; i < _pieces.size(); ++i) {
        const float out = std::min(count - static_cast<float>(i), 1.0f);
        _pieces[i]->show(out > 0);
        if (out > 0) _pieces[i]->setLocalScale({_pieceScale.x * out, _pieceScale.y, 1});
    }
}

void BambooSpear::CreateBamboo() {
    PlaySound(_breakClip);
    _bambooPre->object().setPosition(_pieces.at(static_cast<size_t>(_curBambooCount - 1))->position());
    _bambooPre->emit(1);
}

}  // namespace Game
