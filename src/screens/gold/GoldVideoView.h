#pragma once
#include "screens/gold/GoldVideoOffer.h"

namespace UI {

// The dialog that offers a video for gold to a player who has too little.
class GoldVideoView : public GoldVideoOffer {
public:
    // What every place does that sells for gold and can't: a notice, and this dialog while videos are left.
    static void tellOfTooLittleGold();

    void describe(Fields& f) override;
    void Init();
    void BtnBuy() { offer(btnEnable); }
    void OnSkipClick() { object().destroy(); }

private:
    void paid() override { object().destroy(); }

    Ref<Object> _transGoldParent, btnEnable;
};

}  // namespace UI
