#pragma once
#include "engine/prelude.h"

#include <functional>
#include <string>

// A player who has nothing but two thumbs and eyes. He finds buttons by their path in the scene, waits until
// he sees them, and fights by pushing his stick towards the other one. What he can't find within some seconds
// he complains of with an exception.
class Thumbs {
public:
    // Without a frame of his own he lives at 60 a second, as fast as the machine allows.
    explicit Thumbs(App& app, std::function<void()> frame = {});

    void wait(float seconds);
    bool sees(const std::string& path, float atMost = 5);  // seconds
    // Waits for the widget and taps its middle. It must not be covered by something else.
    void tap(const std::string& path, float atMost = 5);
    void tap(const Object& widget, float atMost = 5);
    void tap(Vec2 at);  // units of the screen, from its lower left corner
    // As the impatient do: once more after a moment, if the widget is still under his thumb.
    void tapTwice(const std::string& path, float atMost = 5);
    void tapTwice(const Object& widget, float atMost = 5);
    void write(const std::string& field, const std::string& words);  // in the place of what stands there
    void drag(Vec2 from, Vec2 to);
    void rollTo(const Object& widget);  // drags its list until he reaches it
    void push(const std::string& stick, Vec2 way, float seconds);
    // Goes for the other fighter until this is seen. Answers whether it came in time.
    [[nodiscard]] bool fightUntil(const std::string& path, float atMost = 300);

    static bool reaches(const Object& widget);  // nothing lies over it
    static std::string stickOnScreen();         // its path; empty when there is none
    static Vec2 wayToOpponent();                // from the own fighter; nothing where nobody fights

private:
    const Object& await(const std::string& path, float atMost);

    std::function<void()> _frame;
};
