#pragma once
#include "engine/prelude.h"

class JumpButton;
class ShieldButton;
class SkillButton;

// The three buttons of the two-hand scheme on a match screen. The controller finds them through this.
class TwoHandUI : public Component {
public:
    void describe(Fields& f) override;
    void treeChanged() override;       // weapons also drive it while it is hidden
    void SetButtonColor(Color color);  // of the player whom they belong to; a hint of it

    Ref<JumpButton> jumpButton;
    Ref<ShieldButton> shieldButton;
    Ref<SkillButton> skillButton;
};
