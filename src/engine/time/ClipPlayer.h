#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/object/Object.h"
#include "engine/time/Clip.h"

namespace engine {

// Plays clips on the objects below it, one at a time, each from its start. When its object is hidden it
// stops, and things stay where the clip has brought them.
class ClipPlayer : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override { stop(); }

    // By the name of its file, one of `clips`. What it starts with is in place when this returns.
    void play(const std::string& name);
    void stop();
    bool isPlaying() const { return _clip; }

    // With the clip's name, when it has come to its end; not when it was stopped or replaced.
    BoundEvent<std::string> ended;

    std::vector<const Clip*> clips;
    bool unscaled = false;  // plays on while the game's clock stands still

    // Names everything in its clips that can't be played here, in the log.
    void check();

private:
    friend class ClipPlayers;
    using Show = std::function<void(float time)>;
    void advance();
    static void show(std::shared_ptr<std::vector<Show>> moves, double time);

    const Clip* _clip = nullptr;
    std::shared_ptr<std::vector<Show>> _moves;
    double _time = 0;
    long _startedIn = 0;     // the frame
    std::string _whenShown;  // the clip that starts by itself
};

}  // namespace engine
