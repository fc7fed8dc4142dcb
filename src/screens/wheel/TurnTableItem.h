#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

#include <vector>

class LevelPassRewardItem;
enum class LevelPassType;

// One slot of the turning wheel: a prize with its name, on the colour of its quality.
class TurnTableItem : public Component {
public:
    void describe(Fields& f) override;
    void SetUIData(LevelPassType type, int id);  // what no wheel gives leaves it as it is

private:
    Ref<LevelPassRewardItem> _prize;
    Ref<Image> imgBG;
    Ref<Text> txtCount;
    std::vector<Color> _colorList;  // by quality, from 1; gold has the first
};
