#pragma once
#include "engine/base/Vec.h"

// The paint in which a fighter's colour is drawn. The game's tables hold pure colours, red or cyan; the style
// sheet has a softer paint for each of them ("paint_of"). One that it does not know stays as it is.
engine::Color paintOf(engine::Color pure);
