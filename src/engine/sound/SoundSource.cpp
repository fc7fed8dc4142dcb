#include "engine/sound/SoundSource.h"

#include "engine/App.h"
#include "engine/sound/Sounds.h"

namespace engine {

namespace {
const Registered<SoundSource> registered("SoundSource");
}

void SoundSource::describe(Fields& f) {
    f("sound", sound)("volume", volume)("loop", loop)("whenShown", _whenShown)("onPage", _onPage);
    f.operation("Play", &SoundSource::play).operation("Stop", &SoundSource::stop);
}

void SoundSource::enabled() {
    if (_whenShown) play();
}

void SoundSource::play() {
    stop();
    if (!counts() || !sound) return;
    the<Sounds>().play(sound, {.volume = volume,
                               .pan = _onPage ? 0 : Sounds::panAt(object().position2()),
                               .source = this,
                               .loop = loop,
                               .ofScene = !_onPage});
}

void SoundSource::stop() {
    the<Sounds>().stop(this);
}

}  // namespace engine
