#pragma once
#include "engine/prelude.h"

#include <string>

// A player who has nothing but two thumbs and eyes. He finds buttons by their path in the scene, waits until he sees them, and fights by
// pushing his stick towards the other one. What he can't find within some seconds he complains of with an exception.
class Thumbs {
public:
    explicit Thumbs(App& app) : _app(app) {}

    void wait(float seconds);
    bool sees(const std::string& path, float atMost = 5);  // seconds
    // Waits for the widget and taps its middle. It must not be covered by something else.
    void tap(const std::string& path, float atMost = 5);
    void tap(const Object& widget, float atMost = 5);
    void tap(Vec2 at);  // units of the screen, from its lower left corner
    void drag(Vec2 from, Vec2 to);
    void push(const std::string& stick, Vec2 way, float seconds);
    // Goes for the other fighter until this is seen.
    void fightUntil(const std::string& path, float atMost = 300);

    static bool reaches(const Object& widget);  // nothing lies over it

private:
    void frame();

    App& _app;
};
