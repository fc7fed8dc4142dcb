#pragma once
#include "engine/prelude.h"

#include "engine/time/Routine.h"

namespace UI {

// Covers the menu while the match scene is made, and gives way to it. Opened with `screens().OnShow("Prefabs/UI/LoadingPage")` after
// the duel was started.
class LoadingPage : public Component {
public:
    void created() override;

private:
    Routine load();
};

}  // namespace UI
