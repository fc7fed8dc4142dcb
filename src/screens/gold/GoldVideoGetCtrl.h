#pragma once
#include "screens/gold/GoldVideoOffer.h"

// The shop's card that gives gold for a video. Its button turns grey when the day's videos are used up.
class GoldVideoGetCtrl : public GoldVideoOffer {
public:
    void describe(Fields& f) override;
    void created() override;
    void refresh();
    void btnBuy() { offer(btnEnable->isShown() ? btnEnable : btnDisable); }

private:
    void paid() override { refresh(); }

    Ref<Text> goldNum;
    Ref<Object> btnEnable, btnDisable;
};
