#pragma once
#include "profile/progression/DuelType.h"
#include "screens/framework/BasePageCtrl.h"

// A mode without a page of its own starts its duel at once, with what the player chose last for it.
class QuickStartPage : public UI::Common::BasePageCtrl {
public:
    void describe(Fields& f) override { f("duelType", _duelType); }
    void show() override;

private:
    Duel::DuelType _duelType{};
};
