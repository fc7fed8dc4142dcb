#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "screens/modes/SlotItem.h"

// A card with a weapon that chance has brought: one of those that a chapter offers before each level. It
// turns up a moment after it was dealt. The template is "Prefabs/UI/Modes/SlotPicker"; who offers it binds
// its Button.
class SlotPicker : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(int weaponID);
    void OnShow() { object().show(); }

    int id = 0;  // of the weapon

private:
    Ref<Text> weaponName, _txtDesc;
    Ref<SlotItem> _item;
};
