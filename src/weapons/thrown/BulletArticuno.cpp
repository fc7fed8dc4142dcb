#include "weapons/thrown/BulletArticuno.h"

#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

#include <algorithm>

namespace Game {

namespace {

const Registered<BulletArticuno> registered("BulletArticuno");
const Registered<FrozenImg> ice("FrozenImg");
const Online<BulletArticuno> online("NetworkBulletArticuno", {{"HideEffect", "RpcHideEffect"},
                                                              {"ShowIce", "FrozenEnemy"},
                                                              {"RpcHideGameobject", "RpcHidegameobject"}});
constexpr float beyondLeft = 5, beyondRight = 10;  // units
// Units over the middle of the view: in a wide one it would pass over everybody's head.
constexpr float highest = 2.2f;

// Counts a time down while it runs, and answers whether it is over now.
bool isOver(bool& runs, float& left) {
    if (!runs || (left -= Clock::step) >= 0) return false;
    runs = false;
    return true;
}

}  // namespace

void BulletArticuno::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_flyTime", _flyTime)("_offestY", _offestY)("_damage", _damage)("_effect", _effect);
    f("_slowDownTime", _slowDownTime)("_frozenTime", _frozenTime)("_slowDownVlaue", _slowDownVlaue);
    f("_oldSpeedValue", _oldSpeedValue)("_froimgs", _froimgs);
    f.operation("HideEffect", &BulletArticuno::HideEffect).operation("ShowIce", &BulletArticuno::ShowIce);
}

// ---- the rules

Vec2 BulletArticuno::OnCome(const Release&) {
    Wait(_flyTime, [this] { Act(); });
    const Vec2 middle = View().center();  // among the fighters
    return {middle.x, std::min(View().max.y - _offestY, middle.y + highest)};
}

void BulletArticuno::triggerEnter(Collider& other) {
    if (!decides() || !IsGameObjectDirty()) return;
    PlayerRoot* fighter = struckFighter(other.object());
    if (!fighter || std::find(_enemy.begin(), _enemy.end(), fighter) != _enemy.end()) return;
    _enemy.emplace_back(fighter);
    SlowDownEnemy();
}

void BulletArticuno::SlowDownEnemy() {
    for (const Ref<PlayerRoot>& slowed : _enemy)
        if (slowed) slowed->playerDirection->walkAt(_slowDownVlaue);
    _isSlowDown = true;
    _tempslowDownTime = _slowDownTime;
}

void BulletArticuno::OnStep() {
    if (isOver(_isSlowDown, _tempslowDownTime)) FrozenEnemy();
    if (isOver(_isFrozen, _tempfrozenTime)) Leave();
}

void BulletArticuno::FrozenEnemy() {
    size_t covered = 0;
    for (const Ref<PlayerRoot>& frozen : _enemy) {
        if (!frozen) continue;
        frozen->playerDirection->walkAt(0);
        if (damageCounts()) frozen->OnPalsy(_frozenTime);
        takeHealth(*frozen, _damage);
        if (covered < _froimgs.size()) _froimgs[covered++]->SetEnemy(*frozen->tranBodyUpper);
    }
    _isFrozen = true;
    _tempfrozenTime = _frozenTime;
    announce(&BulletArticuno::ShowIce, static_cast<int>(covered));
}

void BulletArticuno::OnActed() {
    if (_enemy.empty()) Leave();
    else announce(&BulletArticuno::HideEffect);
}

// They get the usual speed, not the one they had: another bird may have slowed them first.
void BulletArticuno::OnGone() {
    for (const Ref<PlayerRoot>& thawed : _enemy)
        if (thawed) thawed->playerDirection->walkAt(_oldSpeedValue);
    _enemy.clear();
    _isSlowDown = _isFrozen = false;
}

// ---- what everybody sees

void BulletArticuno::SetAppearance(Vec2 positon, float side) {
    const float half = View().size().x / 2;
    const Vec2 left = positon - Vec2(half + beyondLeft, 0), right = positon + Vec2(half + beyondRight, 0);
    object().setPosition(positon);
    killTweens(*_look);
    _look->setPosition(side > 0 ? left : right);
    _look->show();
    _effect->show();
    BulletPokemon::SetAppearance(positon, side);
    moveTo(*_look, side > 0 ? right : left, _flyTime).ease(Ease::linear);
}

void BulletArticuno::HideEffect() {
    _look->hide();
    _effect->hide();
}

void BulletArticuno::ShowIce(int count) {
    for (size_t i = 0; i < _froimgs.size(); ++i) _froimgs[i]->object().show(static_cast<int>(i) < count);
}

void BulletArticuno::disabled() {
    OnGone();
    for (const Ref<FrozenImg>& cover : _froimgs)
        if (cover) cover->Hide();
}

}  // namespace Game
