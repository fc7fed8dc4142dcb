#pragma once
#include "weapons/parts/TimedSkill.h"

// What the oldest weapons share, whatever their skill is like: while he holds them his stick draws them to
// where he aims, and the skill button needs no push of the stick before.
template <class Skill = Game::TimedSkill> class ClassicWeapon : public Skill {
public:
    void describe(Fields& f) override {
        Skill::describe(f);
        f("maniment", maniment);
    }
    void step() override {
        const Vec2 aim = this->_direction.normalized();
        if (aim != Vec2() && this->_joint->isEnabled())
            this->_rigidbody->addForceAt(aim * maniment, this->object().toWorld({1, 0}));
        Skill::step();
    }
    void TakeSkill() override {
        // Who has never aimed uses it where it points.
        if (this->_fireDir == Vec2()) this->_fireDir = this->object().right();
        this->_isSkillReady = !this->_isStateCooling || this->_isUsingSkill;
        Skill::TakeSkill();
    }

protected:
    void CheckSkillReady() override {
        Skill::CheckSkillReady();
        if (this->_direction != Vec2()) power = this->_direction.normalized();
    }

    Vec2 power;  // his last aim; none before he has ever aimed

private:
    float maniment = 0;  // newton that draw its far end there
};
