#pragma once
#include "engine/prelude.h"

#include "engine/object/BoundEvent.h"
#include "engine/sound/Sound.h"
#include "engine/widgets/Text.h"

#include <functional>
#include <vector>

// An advert as it lies over the whole game. The match behind it waits. A short film runs, if it has one;
// closing it before the end is possible, but then it wasn't watched. The back key closes it too.
class AdvertPage : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void frame() override;
    void OnClose();

    // Takes whether it was watched to the end.
    std::function<void(bool watched)> closed;

private:
    // Something that happens in the film.
    struct Cue {
        float at = 0;  // seconds
        BoundEvent<> run;
        const Sound* sound = nullptr;
        void describe(Fields& f) { f("at", at)("run", run)("sound", sound); }
    };
    void play(Cue& cue);
    void showTime() const;

    float _length = 0;  // seconds
    std::vector<Cue> _film;
    Ref<Text> _timeLeft;
    std::vector<Ref<Object>> _running;  // shown until the end
    Ref<Object> _over;                  // and from then on
    float _time = 0;
    size_t _next = 0;  // cue
};
