#include "match/arena/BlockDestroyer.h"

#include "match/arena/BlockDestroyerTigger.h"
#include "match/arena/CrushableBlock.h"

#include <algorithm>

namespace {

const Registered<BlockDestroyer> registered("BlockDestroyer");

bool stands(const Ref<CrushableBlock>& block) {
    return block->object().ownFlag();
}

}  // namespace

void BlockDestroyer::describe(Fields& f) {
    f("_targets", _targets)("_cdtime", _cdtime)("_speed", _speed)("_objAttack", _objAttack);
    f.operation("RpcShowAttack", &BlockDestroyer::RpcShowAttack);
    f.operation("CrushTarget", &BlockDestroyer::CrushTarget);
}

void BlockDestroyer::step() {
    if (!decides() || _isAllDestroy) return;
    if (_isAttack) return steer();
    _curTime += Clock::step;
    if (_curTime + Clock::moment < _cdtime) return;
    _curTime = 0;
    CheckAllDestroy();
    if (!_isAllDestroy) shoot();
}

// At the next one that still stands.
void BlockDestroyer::shoot() {
    while (!stands(_targets[_targetIndex %= _targets.size()])) ++_targetIndex;
    _curTarget = &_targets[_targetIndex++]->object();
    _isAttack = true;
    announce(&BlockDestroyer::RpcShowAttack);
}

void BlockDestroyer::RpcShowAttack() {
    _objAttack->setPosition(object().position());
    _objAttack->setRotation({});
    _objAttack->show();
}

void BlockDestroyer::steer() {
    if (!_curTarget->isShown()) return AttackFinish();
    const float part = std::clamp(Clock::step * _speed, 0.0f, 1.0f);
    _objAttack->move((_curTarget->position() - _objAttack->position()) * part);
}

// Where two blocks meet it may touch both in one step; the first one counts.
void BlockDestroyer::onHit(CrushableBlock& block) {
    if (!decides() || !_isAttack) return;
    _isAttack = false;
    const auto at = std::find(_targets.begin(), _targets.end(), &block);
    if (at != _targets.end())
        return announce(&BlockDestroyer::CrushTarget, static_cast<int>(at - _targets.begin()));
    block.Crush(1);
    _objAttack->get<BlockDestroyerTigger>()->PlayEffect();
}

void BlockDestroyer::CrushTarget(int index) {
    if (index < 0 || static_cast<size_t>(index) >= _targets.size()) return;
    _targets[static_cast<size_t>(index)]->Crush(1);
    _objAttack->get<BlockDestroyerTigger>()->PlayEffect();
    AttackFinish();
}

void BlockDestroyer::AttackFinish() {
    _isAttack = false;
    _objAttack->hide();
    CheckAllDestroy();
}

void BlockDestroyer::CheckAllDestroy() {
    if (std::ranges::none_of(_targets, stands)) _isAllDestroy = true;
}

void BlockDestroyer::ResetMap() {
    _isAllDestroy = false;
    _curTime = 0;
    _targetIndex = 0;
    for (const Ref<CrushableBlock>& block : _targets) block->ResetMap();
    AttackFinish();
}
