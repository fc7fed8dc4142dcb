#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

#include <vector>

class ThingPicture;

// The card of the daily task: with which weapon to win against whom, how far the player is, what it pays, and
// how long it lasts. Its button draws another task. Counting and paying are the DailyTaskManager's; at
// midnight the card has it draw the next one.
class DailyTaskItem : public Component {
public:
    static std::string GetTimeString(int64_t ticks);  // "5:03:09"; whole days are left out

    void describe(Fields& f) override;
    void enabled() override { Init(); }
    void frame() override;
    void Init();
    void SetTaskData();
    void OnRefreshButtonClick();

private:
    static int64_t timeLeft();
    void drawAnother();

    Ref<Object> _objRefresh, _objFinish;
    Ref<Text> _txtRefresh, _txtTime, _txtGold, _txtTask, _txtTask1, _txtTask2;
    Ref<ThingPicture> _imgWeapon;
    Ref<Image> _imgBG;
    std::vector<Color> _bgColors;           // by difficulty, from 1
    std::vector<Ref<Graphic>> _grayImages;  // when the task is done
    int64_t _shownSecond = 0;
};
