#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "neighbours/VideoWait.h"

// What all offers of gold for a video have in common: there are only so many a day, each pays by the table,
// and the reward list shows it.
class GoldVideoOffer : public Component {
public:
    void describe(Fields& f) override { f("times", times); }

protected:
    static bool isOpen();  // videos are left today
    void showTimes();
    void offer(const Ref<Object>& button);  // it was pressed

    virtual int GetGoldReceived() const;  // by the next video
    virtual void paid() = 0;
    virtual const char* scene() const { return "rv_chest_freecoin"; }
    // The player asked for a video and none was loaded: whether the next one that he watches elsewhere pays
    // here too.
    virtual bool keepsWaiting() const { return true; }

private:
    void watch();
    void pay();

    Ref<Text> times;  // videos left today
    VideoWait _video;
};
