#pragma once
#include "engine/object/Object.h"

#include <vector>

namespace engine {

class Tween;

// Lets the children of its object pop in one after the other whenever it is shown, also while the game's
// clock stands still. How fast, and from what size, is the style sheet's. For the part of a page that holds
// its pieces: `"PopIn": {}`.
class PopIn : public Component {
public:
    void enabled() override;

    // The size that something ends up with, also while it still pops in. Whoever changes the size of a piece
    // for a moment goes back to it.
    static Vec3 finalScale(const Object& piece);

private:
    struct Piece {
        Ref<Object> object;
        Vec3 scale;  // when all is done
        Ref<Tween> tween;
    };
    void pop(Piece& piece, float delay);

    std::vector<Piece> _pieces;
};

}  // namespace engine
