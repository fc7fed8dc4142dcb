#pragma once
#include "engine/prelude.h"

#include "match/flow/MatchPages.h"

// The buttons above a fight: pause, and while nobody fights the way home.
class DuelToolbar : public Component, public ITopToolbar {
public:
    void describe(Fields& f) override;
    void EnterResultModel() override { showHome(true, false); }
    void ExitResultModel() override { showHome(false, true); }
    void OnPause();
    void OnHome();

private:
    void showHome(bool home, bool pause);
    Ref<Object> _home, _pause;
};
