#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "match/flow/MatchPages.h"

// The buttons above a fight: pause, and while nobody fights the way home.
class DuelToolbar : public Component, public ITopToolbar {
public:
    void describe(Fields& f) override;
    void EnterResultModel() override { showResult(true); }
    void ExitResultModel() override { showResult(false); }
    void OnPause();
    void OnHome();

private:
    void showResult(bool result);

    Ref<Object> _home, _pause;
    Ref<Object> _edit;  // the way into the layout editor, which needs the sticks
    Ref<Image> _icon;   // of the pause button
    const Picture *_running = nullptr, *_paused = nullptr;
};
