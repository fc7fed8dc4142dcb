/*
 * Plays the cues of an advert by its own running time and reports once, on closing, whether that
 * time reached `_length`. Whoever opens the page must set `closed`; until then `OnClose` does
 * nothing.
 */
#include "platform/ads/desktop/AdvertPage.h"

#include "engine/sound/Sounds.h"
#include "engine/time/Standstill.h"
#include "engine/widgets/Input.h"

#include <cmath>

namespace {
const Registered<AdvertPage> registered("AdvertPage");
}

void AdvertPage::describe(Fields& f) {
    f("_length", _length)("_film", _film)("_timeLeft", _timeLeft)("_running", _running)("_over", _over);
    f.operation("OnClose", &AdvertPage::OnClose);
}

void AdvertPage::created() {
    if (!the<Clock>().stopped()) the<Standstill>().begin(object());
    showTime();
}

void AdvertPage::frame() {
    if (the<Input>().backPressed()) return OnClose();
    _time += the<Clock>().unscaledFrame();
    while (_next < _film.size() && _film[_next].at <= _time) play(_film[_next++]);
    showTime();
}

void AdvertPage::play(Cue& cue) {
    cue.run();
    the<Sounds>().play(cue.sound);
}

void AdvertPage::showTime() const {
    // Rounded up: with 4.2 s left it shows 5.
    if (_timeLeft) _timeLeft->setKey("Advert/Left", static_cast<int>(std::ceil(_length - _time)));
    for (const Ref<Object>& part : _running) part->show(_time < _length);
    if (_over) _over->show(_time >= _length);
}

void AdvertPage::OnClose() {
    if (!closed) return;
    the<Standstill>().end(object());
    // Emptied before the call, so a second `OnClose` from within it returns at once.
    std::exchange(closed, {})(_time >= _length);
    object().destroy();
}
