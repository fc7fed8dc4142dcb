#pragma once
#include "engine/object/Object.h"
#include "engine/sound/Sound.h"

namespace engine {

// Sounds that belong to an object: they come from its place and fall silent when it is hidden. For what lasts
// (a beam, a fire) and for what must be cut short; a plain hit needs only `the<Sounds>().play`. It follows
// the volume of all effects.
class SoundSource : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override { stop(); }

    void play();  // from the start
    void stop();  // within 50 ms

    const Sound* sound = nullptr;
    float volume = 1;
    bool loop = false;

private:
    bool _whenShown = false;  // plays by itself
    bool _onPage = false;     // has no place in the scene, and is not covered with it
};

}  // namespace engine
