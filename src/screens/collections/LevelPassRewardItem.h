#pragma once
#include "engine/prelude.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine
class ThingPicture;

// One prize in the list of what was won.
class LevelPassRewardItem : public Component {
public:
    static std::string nameOf(int type, int index);  // of gold, a weapon, a map or a suit

    void describe(Fields& f) override;
    void SetData(int type, int index);  // see LevelPassRewardView

private:
    Ref<ThingPicture> _imgIcon;
    Ref<Object> _count;  // the plate below the amount
    Ref<Text> _txtGold;
    const Picture *_gold = nullptr, *_pass = nullptr, *_cup = nullptr;
};
