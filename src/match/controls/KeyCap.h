#pragma once
#include "engine/prelude.h"

#include "engine/draw/Picture.h"
#include "engine/widgets/Graphic.h"

// A key of the keyboard, as it is labelled there, beside what it works; it lights up while it is held. Once a real finger has touched
// the screen, none is seen any more.
class KeyCap : public Graphic {
public:
    KeyCap() { touchable = false; }
    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;

private:
    std::string _key;
    const Picture *_cap = nullptr, *_arrow = nullptr;  // the arrow points to the right
    Color _ink, _held;
};
