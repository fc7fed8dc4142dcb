#pragma once
#include "engine/draw/Painter.h"

#include <functional>
#include <vector>

namespace engine {

// Makes the picture that the player sees: the scene through its camera, then whatever registers above it,
// widgets for instance:
//
//     the<Display>().add(Display::widgets, [this](Painter& painter) { ... });
//
// A drawer sets its own view first, `painter.setView(middle, height, 1)` for widgets, and draws. On a window
// this happens at the end of every frame; without one, only when somebody calls `draw`. Nothing is spent on
// it as long as the Painter has no target.
class Display {
public:
    static constexpr int scene = 0, widgets = 100;

    Display();
    void add(int order, std::function<void(Painter&)> draw);  // the lowest first; for the rest of the game
    void draw();                                              // one whole picture

private:
    struct Drawer {
        int order;
        std::function<void(Painter&)> draw;
    };
    std::vector<Drawer> _drawers;
};

}  // namespace engine
