#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "match/controls/IPlayerDirection.h"

#include <vector>

// Turns the head to the side that the fighter is steered to, and with it whatever else looks that way: his
// face, his shoes, the pattern of his suit. A computer right above its enemy is steered to and fro in every
// step. Then only the head follows, which looks the same from both sides, and the rest waits until it has
// come to a side; or it would flicker.
class Head : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;

    void SetHeadRotate(bool right);
    bool looksLeft() const { return _renderer->flipX; }

    Ref<Object> playerDirectionParent;  // carries the fighter's driver

private:
    void turnRest();

    Ref<IPlayerDirection> _playerDirection;
    Ref<Sprite> _renderer;
    std::vector<Ref<Object>> _turned;  // mirrored in place while he looks to the left
    int _untilCalm = 0;                // steps
};
