#pragma once
#include "engine/prelude.h"

#include "profile/economy/ItemData.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
class ThingPicture;

// One thing in a dialog of what was won: its picture on the colour of its quality, its name and how many.
class ItemCtrl : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(Item::ItemData* data, bool displayItemName);  // and gives the record back to its pool

private:
    Ref<ThingPicture> icon;
    Ref<Text> countText, itemName;
    Ref<Image> imgBg;
    Ref<Object> _objLight;  // rays behind what is rare
    Ref<Object> imgBoard;   // the plate below the number
};
