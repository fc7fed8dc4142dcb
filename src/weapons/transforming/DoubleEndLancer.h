#pragma once
#include "weapons/parts/StaysLit.h"

namespace Game {

// For both hands. It turns so fast that only a wheel is seen, and nothing can stop it then. Each part of a
// body that its twice as long blade gets to is hurt anew; that says the `EntryHit` there.
class DoubleEndLancer : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void SetSkillActive(bool active) override;

private:
    Ref<Object> _picture;  // at rest
    Ref<Object> _blade;
    float _skillRotateSpeed = 150;  // degrees a step
};

}  // namespace Game
