#pragma once
#include "engine/prelude.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

class Joystick;

// The fingers of somebody who plays, picture by picture. They go where he wants them as fingers do: never two
// at once, never quite straight, and a thumb is on its way back before it lifts. A mouse does the same, and
// takes its time.
class Hands {
public:
    enum class On { glass, mouse, keys };
    static constexpr int kinds = 3;
    static constexpr int perSecond = 60;  // pictures

    static std::unique_ptr<Hands> make(On what, const Joystick& stick, uint64_t seed);
    virtual ~Hands() = default;

    virtual On what() const = 0;
    // After all that he has planned: he steers there for a while, and perhaps presses a button as he begins.
    void plan(Vec2 way, float seconds, const char* button = nullptr);
    bool isIdle() const { return _plan.empty() && _left == 0; }
    void steer(Vec2 way);                   // of length 1; nothing lets go
    void press(const std::string& button);  // "skill", "jump" or "shield", unless he is still busy with one
    std::string picture();                  // before each; answers which button it clicks
    void drop();                            // at once: he has nothing more to do

    Vec2 wanted() const { return _wanted; }
    int changes() const { return _changes; }    // of his mind, about the stick
    int stillFor() const { return _stillFor; }  // pictures since the fingers on the stick have arrived
    // Of the last change: pictures between its first finger and its last one.
    virtual int apart() const { return 0; }

protected:
    explicit Hands(uint64_t seed) : _dice(seed) {}
    virtual Vec2 nearest(Vec2 way) const { return way; }  // that these fingers can push to
    virtual void aim(Vec2 way) = 0;
    virtual bool move() = 0;                                       // answers whether all have arrived
    virtual bool touch(const std::string& button, bool down) = 0;  // answers whether this is the click
    int pictures(float least, float most) {
        return static_cast<int>(_dice.range(least, most) * perSecond + 0.5f);
    }

    Random _dice;

private:
    struct Move {
        Vec2 way;
        float seconds;
        const char* button;
    };
    void beginNextMove();

    std::deque<Move> _plan;
    int _left = 0;  // pictures of the present move
    Vec2 _wanted;
    int _changes = 0, _stillFor = 0;
    void touchPressed(bool down);
    std::string _pressed, _clicked;
    int _holds = 0;  // pictures until the button comes up
};
