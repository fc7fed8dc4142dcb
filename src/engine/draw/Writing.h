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
    float size = 20;  // of the letters, in units of the view: capitals are 0.7 of it, a line takes 1.25 of it
    Color color{};
    float outline = 0;  // width of an outline around the letters
    Color outlineColor{0, 0, 0, 1};
    Align align = Align::left;
    bool operator==(const TextLook&) const = default;
};

// Sets text in the game's letters. The first of the style sheet's faces that has every letter of a text sets
// all of it. Marks in the text change its colour: <color=#RRGGBB>so</color>, also <color=0xRRGGBB>. Each line
// is as high as any other, with its capitals in the middle, whichever face sets it. So a text whose box is
// centred on a button stands in its middle in every language. Measuring works without a window and does not
// depend on its size.
class Writing {
public:
    // How much room the text takes. Lines are broken at `width` when it is above 0, between words or, without
    // any, between letters.
    Vec2 measure(const std::string& text, const TextLook& look, float width = 0);
    // Within a box that starts at the top; `place` puts it into the view. Without width no line breaks.
    void write(Painter& painter, const std::string& text, const TextLook& look, const Box& box,
               const Affine& place = {});
    // The look's size, or the largest smaller one at which the text fits.
    float fittingSize(const std::string& text, const TextLook& look, Vec2 room, float smallest);

    // Letters that several languages share are drawn as the player's language does.
    void load();

    Writing();
    ~Writing();

private:
    void setLanguage(const std::string& language);  // "ja", "ko", "zh-Hans", "zh-Hant"

    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace engine
