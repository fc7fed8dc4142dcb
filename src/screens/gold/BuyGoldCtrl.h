#pragma once
#include "screens/gold/GoldVideoOffer.h"

// A dialog that gives gold for a video, and stays up with a grey button when the day's videos are used up. No
// page leads to it at present.
class BuyGoldCtrl : public GoldVideoOffer {
public:
    void describe(Fields& f) override;
    void show();
    void btnBuy() { offer(buyBtn->isShown() ? buyBtn : disabledBuyBtn); }
    void btnClose() { object().destroy(); }

private:
    int GetGoldReceived() const override;
    void paid() override { btnClose(); }
    const char* scene() const override { return ""; }

    Ref<Text> goldNum;
    Ref<Object> buyBtn, disabledBuyBtn;
};
