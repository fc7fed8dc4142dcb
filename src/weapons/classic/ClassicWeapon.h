#pragma once
#include "weapons/parts/TimedSkill.h"

// What the oldest weapons share, whatever their skill is like: they are drawn to where he aims, during the skill also while his stick rests,
// and the skill button needs no push of the stick before.
template <class Skill = Game::TimedSkill> class ClassicWeapon : public Skill {
public:
    void describe(Fields& f) override {
        Skill::describe(f);
        f("maniment", maniment);
    }
    void step() override {
        const Vec2 aim = (this->_isUsingSkill ? this->_fireDir : this->_direction).normalized();
        if (aim != Vec2()) this->_rigidbody->addForceAt(aim * maniment, this->object().toWorld({1, 0}));
        Skill::step();
    }
    void TakeSkill() override {
        // Who has never aimed uses it where it points.
        if (this->_fireDir == Vec2()) this->_fireDir = this->object().right();
        this->_isSkillReady = !this->_isStateCooling || this->_isUsingSkill;
        Skill::TakeSkill();
    }

private:
    float maniment = 0;  // newton that draw its far end there
};
