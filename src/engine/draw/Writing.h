#pragma once
#include "engine/draw/Painter.h"

#include <vector>

namespace engine {

enum class Align { left, center, right };
template <> struct EnumNames<Align> {
    static constexpr std::pair<const char*, Align> all[] = {
        {"left", Align::left}, {"center", Align::center}, {"right", Align::right}};
};

struct TextLook {
    float size = 20;  // height of a line's letters, in units of the view
    Color color;
    float outline = 0;  // width of an outline around the letters
    Color outlineColor{0, 0, 0, 1};
    Align align = Align::left;
    bool operator==(const TextLook&) const = default;
};

// Sets text in the game's letters. The first of the style sheet's faces that has every letter of a line sets the whole line.
// Marks in the text change its colour: <color=#RRGGBB>so</color>, also <color=0xRRGGBB>.
class Writing {
public:
    // How much room the text takes. Lines are broken at `width` when it is above 0, between words or, without any, between letters.
    Vec2 measure(const std::string& text, const TextLook& look, float width = 0);
    // Within a box that starts at the top; `place` puts the box into the view.
    void write(Painter& painter, const std::string& text, const TextLook& look, const Box& box,
               const Affine& place = {});
    // The look's size, or the largest smaller one at which the text fits.
    float fittingSize(const std::string& text, const TextLook& look, Vec2 room, float smallest);

    Writing();
    ~Writing();

private:
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace engine
