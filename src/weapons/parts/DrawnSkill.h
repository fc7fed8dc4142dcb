#pragma once
#include "weapons/parts/TimedSkill.h"

namespace Game {

// A weapon with several skills, of which chance makes one ready. A sign shows which one, until it is used.
class DrawnSkill : public TimedSkill {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillReady() override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillActive(bool active) override;
    virtual bool keepsSign() const { return false; }  // until the skill is over
    int kind() const { return _kind; }                // of the skill that is ready or lasts, as in `_signs`
    int drawKind() const;
    virtual int nextKind() const { return drawKind(); }  // asked when it gets ready
    bool showsSign() const { return _signs.at(static_cast<size_t>(_kind))->ownFlag(); }
    void SetType(int kind);

private:
    void hideSigns();

    std::vector<Ref<Object>> _signs;  // one for each skill
    int _kind = 0;
};

}  // namespace Game
