#pragma once
#include "screens/gold/GoldVideoOffer.h"

// A button for any page that gives gold for a video. It goes when the day's videos are used up.
class GoldVideoButtonItem : public GoldVideoOffer {
public:
    void describe(Fields& f) override;
    void created() override;
    void Refresh();
    void BtnBuy() { offer(&object()); }

private:
    void paid() override { Refresh(); }
    bool keepsWaiting() const override { return false; }

    Ref<Text> goldNum;
};
