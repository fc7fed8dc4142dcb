#pragma once

#include "engine/prelude.h"

#include <vector>

namespace Game {

// What a weapon leaves on those it has hit, only to be looked at: a daisy, a cup. Each hides by itself, as
// its template says.
class Keepsakes {
public:
    void give(Object& part);  // one for each part of a body; given again, it begins anew
    void takeBack();

    Ref<Object> original;

private:
    std::vector<Ref<Object>> _given;
};

}  // namespace Game
