#pragma once
#include "match/state/Announcing.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sound.h"

#include <vector>

class PlayerRoot;

namespace Game {

// The egg on its way, and what comes out of it at the first touch: a chick that waits for somebody, walks up
// to him and pecks from when it touches a limb or a head.
class ChickenNestEffect : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void step() override;
    void collisionEnter(const Collision& c) override;
    void triggerEnter(Collider& other) override;
    void triggerStay(Collider& other) override;

private:
    enum class Stage { egg, stay, move, attack };
    void Show(Stage stage);
    // Seen by everybody.
    void HideEgg() { Show(Stage::stay); }
    void HideChicknStay() { Show(Stage::move); }
    void HideChickMove() { Show(Stage::attack); }
    void HideGameObject() { object().hide(); }
    bool touchesLimbOrHead() const;
    void walk();
    void peck();

    std::vector<Ref<Object>> _looks;  // by the stage, like the sounds
    std::vector<const Sound*> _clips;
    Ref<CircleCollider> _polygonCollider2D;  // of egg and chick
    Ref<Object> _circleCollider;             // in which the chick notices fighters
    float _skillTime = 4;                    // seconds of the whole
    float _skillDamageTime = 2;              // seconds for which it pecks
    float _skillDamageInterval = 0.2f;
    float _damage = 0.03f;  // of a peck, in parts of a full health bar
    float _moveSpeed = 6;   // units a second

    Stage _stage = Stage::egg;
    Ref<PlayerRoot> _followTarget;
    std::vector<Ref<PlayerRoot>> _targetPlayerRoots;  // whom it pecks
    float _tempSkillTime = 0, _skillDamageTempInterval = 0;
};

}  // namespace Game
