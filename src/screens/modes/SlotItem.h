#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "match/effects/ThingPicture.h"

// A weapon in a frame of the colour of its quality.
class SlotItem : public Component {
public:
    void describe(Fields& f) override { f("qualitie", qualitie)("icon", icon); }
    void OnInit(int weaponID);

private:
    Ref<Image> qualitie;
    Ref<ThingPicture> icon;
};
