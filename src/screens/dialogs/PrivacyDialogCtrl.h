#pragma once
#include "engine/prelude.h"

// Asks the player to agree to how the game treats his data, before anything else in the tutorial. Then the
// store hears of it and adverts may be shown; who doesn't agree leaves the game. Whoever has been through the
// tutorial has agreed.
class PrivacyDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void OnAgreeButtonClick();
    void OnRefuseButtonClick();
};
