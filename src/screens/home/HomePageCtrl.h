#pragma once
#include "engine/prelude.h"

namespace UI::MainUI {

// The first page of the game, which stays below every mode page.
class HomePageCtrl : public Component {
public:
    void describe(Fields& f) override;
    void onPageShow();    // a mode page opened over it
    void onPageClosed();  // and closed
};

}  // namespace UI::MainUI
