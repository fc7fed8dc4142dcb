#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "profile/config/PassConfig.h"

#include <vector>

class LevelPassSubItem;
class LevelPassView;

// One level of the season pass: its free rewards, its number, the rewards of the advanced track, and for each
// track a button while there is something to take.
class LevelPassItem : public Component {
public:
    void describe(Fields& f) override;

    // Answers whether the view should open here: the card has that reward or, when none is asked for,
    // something to take.
    bool SetData(const PassConfig::Pass& pass, LevelPassType checkType, int checkID);
    void SetUnlockData(Color number, Color ground);
    void OnActiveAdvanced();  // another video was watched
    bool CanReceive() const { return _nomal.button->ownFlag() || AdvancedCanReceive(); }
    bool AdvancedCanReceive() const { return _advanced.button->ownFlag(); }

    void OnNomalButtonClick() { claim(_nomal); }
    void OnAdvancedButtonClick() { claim(_advanced); }

    Ref<LevelPassView> parentLevelPassView;

private:
    struct Track {
        bool has(LevelPassType type, int id) const;

        bool isAdvanced = false;
        Ref<Object> content{}, button{};
        std::vector<LevelPassType> types{};
        std::vector<int> ids{};
        std::vector<Ref<LevelPassSubItem>> tiles{};
    };
    void fill(Track& track, const std::vector<LevelPassType>& types, const std::vector<int>& ids);
    void showButton(const Track& track) const;
    void claim(const Track& track);

    Ref<Image> _imgLevelBG;
    Ref<Text> _txtLevel;
    Ref<Object> _tile;  // template
    Track _nomal, _advanced{.isAdvanced = true};
    int passLevel = 0;
};
