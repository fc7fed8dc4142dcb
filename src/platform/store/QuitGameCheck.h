#pragma once
#include "engine/prelude.h"

// The back key ends the game, if the store agrees; on a keyboard it is Escape. While an advert lies over the
// game the key belongs to that. Every scene that players see has one of these.
class QuitGameCheck : public Component {
public:
    void frame() override;
};
