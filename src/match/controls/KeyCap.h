#pragma once
#include "engine/prelude.h"

#include "engine/draw/Picture.h"
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Input.h"

// A key of the keyboard, as it is labelled there, beside what it works; it lights up while it is held. Once a
// real finger has touched the screen, none is seen any more.
class KeyCap : public Graphic {
public:
    KeyCap() { touchable = false; }
    // The keys on a control, as texts name them behind it: " (WASD)", or nothing when none are seen.
    static std::string inText(const Object& control);
    static bool areSeen() { return !the<Input>().hasFingers(); }

    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;

    std::string label() const;

private:
    std::string _key;
    const Picture *_cap = nullptr, *_arrow = nullptr;  // the arrow points to the right
    Color _ink, _held;
};
