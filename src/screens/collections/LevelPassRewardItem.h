#pragma once
#include "engine/prelude.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine
class ThingPicture;
enum class LevelPassType;

// One prize in the list of what was won, with its name below.
class LevelPassRewardItem : public Component {
public:
    void describe(Fields& f) override;
    void SetData(LevelPassType type, int index);

private:
    Ref<ThingPicture> _imgIcon;
    Ref<Object> _count;  // the plate below the amount
    Ref<Text> _txtGold, _txtName;
    const Picture *_gold = nullptr, *_pass = nullptr, *_cup = nullptr;
};
