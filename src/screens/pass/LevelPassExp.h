#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// The toolbar's way into the season pass: the player's grade, how far it is to the next one, and a gift while
// a reward waits.
class LevelPassExp : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void SetData(int level, float expProgress, bool canReceive);
    void Refresh();  // with all of that as it is now
    void OnLevelPassClick();

private:
    void open() const;

    Ref<Object> _objPassBG, _objPassReddot;  // while a reward waits
    Ref<Object> _objPassBG2;                 // otherwise
    Ref<Text> _txtLevel;
    Ref<Image> _imgExp;
    bool isMainView = false;  // it stands on the home page; for reports
};
