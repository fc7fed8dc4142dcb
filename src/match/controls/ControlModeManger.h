#pragma once
#include "engine/prelude.h"

#include "profile/progression/DuelType.h"

#include <functional>

namespace Game {

// Asks how the player wants to steer, once for each kind of duel in the life of an installation. The rounds
// ask `IsShowed`, and when the answer is no, open the question and go on when it has been answered.
class ControlModeManger {
public:
    static ControlModeManger& getInstance() { return the<ControlModeManger>(); }

    // Whether this kind of duel has asked already, or never does. Asking counts: only the first gets a no.
    bool IsShowed(Duel::DuelType type);
    bool IsShowedNotChange(Duel::DuelType type) const;
    // Opens the dialog over the match; `closeCallback` gets the number of the chosen ControllerType.
    void ShowView(std::function<void(int)> closeCallback, bool isGuide = false);

    // It may be open over the match, which then goes on with what was chosen last.
    void closeView() const {
        if (const auto close = closeViewCallback) close();
    }
    std::function<void()> closeViewCallback;  // closes the dialog that is open now; set by it
};

}  // namespace Game
