#include "weapons/effect/ChickenNestEffect.h"

#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/StaysLit.h"
#include "weapons/parts/ThrowingWeapon.h"

#include <algorithm>

namespace Game {

namespace {

constexpr float touching = 0.1f;  // units

// Its cup is empty from the throw until there is a new egg.
class ChickenNest : public StaysLit<ThrowingWeapon> {
public:
    void describe(Fields& f) override {
        ThrowingWeapon::describe(f);
        f("_spriteEgg", _spriteEgg);
    }

private:
    void SetSkillActive(bool active) override {
        ThrowingWeapon::SetSkillActive(active);
        _spriteEgg->show(!active);
    }
    void SetReadyEffectActive(bool active) override {
        ThrowingWeapon::SetReadyEffectActive(active);
        if (active) _spriteEgg->show();
    }

    Ref<Object> _spriteEgg;
};

const Registered<ChickenNest> weapon("ChickenNest");
const OnlineWeapon<ChickenNest> weaponOnline("NetworkChickenNest",
                                             {{"Throw", "RPCSkillActive"},
                                              {"SetReadyEffectActive", "RPCReadyEffectActive"}});
const Registered<ChickenNestEffect> registered("ChickenNestEffect");
const Online<ChickenNestEffect> online("NetworkChickenNestEffect",
                                       {{"HideGameObject", "NetworkChickenNest::RPCHideGameObject"},
                                        {"HideEgg", "NetworkChickenNest::RPCHideEgg"},
                                        {"HideChicknStay", "NetworkChickenNest::RPCHideChicknStay"},
                                        {"HideChickMove", "NetworkChickenNest::RPCHideChickMove"}});

}  // namespace

void ChickenNestEffect::describe(Fields& f) {
    f("_looks", _looks)("_clips", _clips);
    f("_polygonCollider2D", _polygonCollider2D)("_circleCollider", _circleCollider);
    f("_skillTime", _skillTime)("_skillDamageTime", _skillDamageTime);
    f("_skillDamageInterval", _skillDamageInterval)("_damage", _damage)("_moveSpeed", _moveSpeed);
    f.operation("HideEgg", &ChickenNestEffect::HideEgg);
    f.operation("HideChicknStay", &ChickenNestEffect::HideChicknStay);
    f.operation("HideChickMove", &ChickenNestEffect::HideChickMove);
    f.operation("HideGameObject", &ChickenNestEffect::HideGameObject);
}

void ChickenNestEffect::enabled() {
    _tempSkillTime = _skillDamageTempInterval = 0;
    _followTarget = nullptr;
    _targetPlayerRoots.clear();
    _stage = Stage::egg;
    Show(Stage::egg);
}

void ChickenNestEffect::Show(Stage stage) {
    const auto shown = static_cast<size_t>(stage);
    for (size_t i = 0; i < _looks.size(); ++i) _looks[i]->show(i == shown);
    the<Sounds>().play(_clips.at(shown), object().position2());
    const bool pecks = stage == Stage::attack;
    _circleCollider->show(stage != Stage::egg);
    _polygonCollider2D->setEnabled(!pecks);
    Body& body = *object().get<Body>();
    body.setType(pecks ? BodyType::fixed : BodyType::dynamic);
    body.setConstraints(stage == Stage::egg ? Freeze::none : Freeze::rotation);
    if (stage != Stage::egg) object().setRotation({});
}

void ChickenNestEffect::collisionEnter(const Collision&) {
    if (!decides() || _stage != Stage::egg) return;
    _stage = Stage::stay;
    announce(&ChickenNestEffect::HideEgg);
}

void ChickenNestEffect::triggerEnter(Collider& other) {
    PlayerRoot* fighter = struckFighter(other.object());
    if (!decides() || !fighter) return;
    const bool known =
        std::ranges::any_of(_targetPlayerRoots, [&](const auto& one) { return one.get() == fighter; });
    if (_stage == Stage::stay) {
        _followTarget = fighter;
        _targetPlayerRoots.push_back(fighter);
        _stage = Stage::move;
        announce(&ChickenNestEffect::HideChicknStay);
    } else if (_stage == Stage::attack && !known && damageCounts()) {
        _targetPlayerRoots.push_back(fighter);
    }
}

// Who held up his shield when it hatched is noticed as soon as that is down.
void ChickenNestEffect::triggerStay(Collider& other) {
    if (_stage == Stage::stay) triggerEnter(other);
}

void ChickenNestEffect::step() {
    if (!decides()) return;
    _tempSkillTime += Clock::step;
    if (_tempSkillTime >= _skillTime) return announce(&ChickenNestEffect::HideGameObject);
    if (!_followTarget) return;
    if (!_followTarget->object().isShown()) return announce(&ChickenNestEffect::HideGameObject);
    if (_stage == Stage::move) walk();
    if (_stage == Stage::attack) peck();
}

// Also one that it has lain against since it hatched.
bool ChickenNestEffect::touchesLimbOrHead() const {
    const float reach = _polygonCollider2D->radius() + touching;
    return std::ranges::any_of(the<Physics>().inCircle(object().position2(), reach),
                               [this](const Collider* c) {
                                   const Object& part = c->object();
                                   return (part.hasTag("membre") || part.hasTag("tete")) &&
                                          the<Layers>().meet(object().layer(), part.layer());
                               });
}

// It hops up to those who are above it.
void ChickenNestEffect::walk() {
    const Vec2 way = _followTarget->tranBodyUpper->position2() - object().position2();
    if (!touchesLimbOrHead()) return object().get<Body>()->setVelocity(way.normalized() * _moveSpeed);
    _tempSkillTime = _skillTime - _skillDamageTime;
    _stage = Stage::attack;
    announce(&ChickenNestEffect::HideChickMove);
}

void ChickenNestEffect::peck() {
    object().setPosition(_followTarget->tranBodyUpper->position2());
    _skillDamageTempInterval += Clock::step;
    if (_skillDamageTempInterval + Clock::step / 2 < _skillDamageInterval) return;
    _skillDamageTempInterval = 0;
    for (const Ref<PlayerRoot>& fighter : _targetPlayerRoots)
        if (fighter && fighter->object().isShown()) takeHealthAnyway(*fighter, _damage);
}

}  // namespace Game
