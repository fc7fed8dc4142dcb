#include "weapons/thrown/CreatureBox.h"

#include "match/fighter/PlayerRoot.h"
#include "weapons/parts/Upright.h"
#include "weapons/parts/showOnly.h"

namespace Game {

namespace {
constexpr Vec2 overHead{0, 2.9f};  // units; the health bar is in between
}

void CreatureBox::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwForce", _throwForce)("_bulltPrefab", _bulltPrefab);
    f("_objEffects", _objEffects)("_objBallImg", _objBallImg);
    f.operation("SetEffectActive", &CreatureBox::SetEffectActive);
    f.operation("SetBallImg", &CreatureBox::SetBallImg);
}

// A creature may hold somebody, who must be free before the weapon is gone.
void CreatureBox::DestroyWeapon() {
    _bulletPool.hide();
    Shooting::DestroyWeapon();
}

// ---- the rules

void CreatureBox::OnSkillReady() {
    TimedSkill::OnSkillReady();
    SetType();
}

void CreatureBox::SetType() {
    _type = drawn(typeOf(the<Random>().range(1, mostRoll + 1)));
    const Signs signs = signsOf(_type);
    _ballimgIndex = signs.picture;
    announce(&CreatureBox::SetEffectActive, signs.effect);
    announce(&CreatureBox::SetBallImg, signs.picture);
}

void CreatureBox::OnSkillStart() {
    lastUntilEnded();
    BulletPokeBall* box = _bulletPool.TryGetBulletByPool(*this, _bulltPrefab.get());
    if (!box) return;
    const Vec2 aim = _fireDir.normalized();
    box->OnFire({.position = object().position2(),
                 .force = aim * _throwForce,
                 .type = _type,
                 .picture = _ballimgIndex,
                 .release = {{}, aim.x, _waitTime}},
                *this);
}

void CreatureBox::SetUpdate() {
    announce(&CreatureBox::SetSkillActive, false);
    coolDown(_stateTime + _waitTime);
}

// ---- what everybody sees

// Over the box itself the bubble would be behind him most of the time.
void CreatureBox::lateFrame() {
    for (const Ref<Object>& sign : _objEffects) {
        if (!sign->isShown()) continue;
        sign->get<Upright>()->lateFrame();  // now, as it takes the bubble along
        sign->find("bubble")->setPosition(_playerRoot->tranHead->position2() + overHead);
    }
}

void CreatureBox::SetEffectActive(int index) {
    showOnly(_objEffects, index);
}

void CreatureBox::SetBallImg(int index) {
    showOneIfThere(_objBallImg, index);
}

void CreatureBox::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    if (!active) SetEffectActive(-1);
}

}  // namespace Game
