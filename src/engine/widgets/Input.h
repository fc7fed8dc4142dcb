#pragma once
#include "engine/App.h"
#include "engine/base/Event.h"
#include "engine/object/Object.h"
#include "engine/widgets/Touch.h"

#include <memory>
#include <string>
#include <vector>

union SDL_Event;

namespace engine {

class InputScript;

// Fingers, the mouse and keys, whether they come from a device, a script or a test. What happens between two
// frames is delivered at the start of the next one, in its order, to the widgets under the fingers; see
// Touch.h. Who wants to know what is held right now asks here.
class Input {
public:
    Input();
    ~Input();

    // ---- where it comes from
    void handle(const SDL_Event& event);
    void down(int finger, Vec2 at);  // in units of the screen
    void move(int finger, Vec2 to);
    void up(int finger);
    void press(const std::string& key);  // by the name of its place on the keyboard: "W", "Left", "Escape"
    void release(const std::string& key);
    void type(const std::string& text);
    void wheel(Vec2 at, Vec2 turns);
    void play(const std::string& script);  // from now on; see InputScript
    bool isPlaying() const;

    // ---- who asks
    std::vector<Touch> touches() const;  // the fingers that are down
    bool isHeld(std::string_view key) const;
    bool wentDown(std::string_view key) const;  // in this frame
    // Where two opposite keys push, -1 or 1: of those that are held, or went down in this frame, the last one
    // to go down counts. Else 0.
    float axis(std::string_view less, std::string_view more) const;
    Event<> heard;  // in each frame, when all that was waiting has been delivered; before the steps
    // During one frame for each press, however long the key is held. On a keyboard it is Escape.
    bool backPressed() const { return wentDown("AC Back") || wentDown("Escape"); }
    // The player has turned to another window, and neither came back nor touched anything since.
    bool isAway() const { return _isAway; }
    // A finger has touched the screen, not only the mouse: nobody needs to be told of keys.
    bool hasFingers() const { return !_devices.empty(); }
    // What is printed on the key at this place of the player's keyboard.
    static std::string labelOf(const std::string& key);

    // All keys go to this component from now on, and none counts as held. Ends when a finger goes elsewhere.
    // Nothing is fine.
    void setFocus(KeyTarget* target);

private:
    enum class Kind { down, move, up, press, release, type, wheel };
    struct Happening {
        Kind kind;
        int finger;
        Vec2 at;
        std::string text;  // the key, or what was typed
        Vec2 turns;
    };
    struct Finger {
        Touch touch;
        Ref<Object> under;   // the widget that was touched
        Ref<Object> holder;  // who got the down
        Ref<Object> dragger;
        bool over = true;  // still on the holder
    };

    void letGo();
    void switchTextInput();
    bool isStray(const Object* holder, Vec2 at) const;
    void deliver();
    void deliver(const Happening& h);
    void touchDown(int finger, Vec2 at);
    void touchMove(Finger& f, Vec2 to);
    void touchUp(int finger);
    Finger* find(int finger);
    int numberOf(const SDL_Event& event);

    std::vector<Happening> _waiting;
    std::vector<Finger> _fingers;
    std::vector<std::string> _held, _wentDown;
    // Held since before the focus came. A keyboard repeats them, and nobody means to write that.
    std::vector<std::string> _leftOver;
    bool _isRepeated = false;  // the last key was one of them
    // Device and finger, at the place of the finger's number here.
    std::vector<std::pair<int64_t, int64_t>> _devices;
    std::unique_ptr<InputScript> _script;
    Ref<KeyTarget> _focus;
    struct Tap {
        Ref<Object> holder;
        Vec2 at;
        double time = -1;  // real seconds
        bool ledBack = false;
    } _lastTap;
    bool _isAway = false;
};

}  // namespace engine
