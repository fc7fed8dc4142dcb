#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

#include <functional>

class ThingPicture;

// The card of a weapon that is recommended, with its price on a button. The WeaponRecommendView sells it.
class WeaponRecommendItem : public Component {
public:
    void describe(Fields& f) override;
    void SetData(int id);
    void OnItemClick() { clickCallback(_id, goldBtn); }

    std::function<void(int id, const Ref<Object>& button)> clickCallback = [](int, const Ref<Object>&) {};

private:
    Ref<Image> _imgBG;
    Ref<ThingPicture> _imgIcon;
    Ref<Text> _txtName, _txtGold;
    Ref<Object> goldBtn;
    int _id = 0;
};
