#pragma once
#include "profile/progression/DuelType.h"
#include "screens/framework/BasePageCtrl.h"

namespace UI::MainUI {

// The page of duels for fun: one player against the computer, or two on this device.
class FunPatternPageCtrl : public Common::BasePageCtrl {
public:
    void show() override { OnShow(Duel::DuelType::One); }
    void OnShow(Duel::DuelType duelType);
};

}  // namespace UI::MainUI
