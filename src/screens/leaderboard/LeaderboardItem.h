#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "neighbours/Cloud.h"

class ThingPicture;

// A row of the list of the best: place, picture, name and trophies. The first places have a medal, and the
// player's own row stands out.
class LeaderboardItem : public Component {
public:
    void describe(Fields& f) override;
    void SetData(const Cloud::LeaderboardItemData& itemdata);

private:
    Ref<Image> _bg, _rankBg;
    Ref<Text> _rankText, _userName, _scoreText;
    Ref<ThingPicture> _userIcon;
    std::vector<const Picture*> _rankbgSprite;  // from place 1 on
    Color _userBg;
};
