#pragma once
#include "engine/prelude.h"

class TurnTablePage;

// The view of the prize wheel: the page of the game's one wheel, and the way back. Open it with
// `UIHandler::ShowTurnTableMainView`.
class TurnTableMainView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnBackButtonClick();

private:
    Ref<TurnTablePage> _page;
};
