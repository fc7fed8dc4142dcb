#pragma once
#include "engine/object/Object.h"

namespace engine {

// Hides its object a while after it was shown, so that whoever shows an effect can forget it.
class HideAfter : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;

    float seconds = 1;
    bool unscaled = false;  // also while the game's clock stands still

private:
    void hide();
};

// Hides its object when all particles on and below it have come to their end.
class HideWhenDone : public Component {
public:
    void enabled() override;
    void lateFrame() override;

private:
    bool _played = false;
};

}  // namespace engine
