#include "screens/showcase/PuppetFace.h"

#include "screens/showcase/Limb.h"

#include <utility>

namespace {

const Registered<PuppetFace> registered("PuppetFace");

constexpr float blinkTime = 0.11f;  // seconds
constexpr Vec2 ahead(0.75f, 0);

}  // namespace

void PuppetFace::describe(Fields& f) {
    f("mood", mood)("look", look)("_faces", _faces)("_usual", _usual)("_shut", _shut);
    f("_pupils", _pupils)("_lids", _lids)("_travel", _travel)("_fullSpeed", _fullSpeed);
}

void PuppetFace::created() {
    for (const Ref<Object>& pupil : _pupils) _eyes.push_back(pupil->localPosition());
    _untilBlink = the<Random>().range(0.5f, 3.0f);
}

void PuppetFace::follow(const Object& space, float seconds) {
    const std::string& face = mood.empty() ? _usual : mood;
    object().get<Sprite>()->picture = _faces[face];
    for (const Ref<Object>& pupil : _pupils) pupil->show(face != _shut);
    blink(seconds);
    const Vec2 slide = _loose.swing(gaze(space, seconds) * _travel, _travel, seconds);
    for (size_t i = 0; i < _pupils.size(); ++i) _pupils[i]->setLocalPosition(_eyes[i] + Vec3(slide));
}

void PuppetFace::blink(float seconds) {
    _untilBlink -= seconds;
    // Now and then twice.
    if (_untilBlink < -blinkTime)
        _untilBlink = the<Random>().part() < 0.2f ? 0.12f : the<Random>().range(1.5f, 5.0f);
    _lids->show(_untilBlink < 0 && mood.empty());
}

// He glances about, and looks to where his head moves.
Vec2 PuppetFace::gaze(const Object& space, float seconds) {
    _untilGlance -= seconds;
    if (_untilGlance < 0) {
        Random& chance = the<Random>();
        _untilGlance = chance.range(0.6f, 2.8f);
        _glance = chance.part() < 0.5f ? ahead : chance.inCircle();
    }
    const Vec2 place = space.toOwn(object().position2());
    const Vec2 way = place - (std::exchange(_seen, true) ? _place : place);
    _place = place;
    const Vec2 speed = seconds > 0 ? (way / seconds).rotated(-degreesIn(space, object())) : Vec2();
    return (look == Vec2() ? _glance : look) + speed / _fullSpeed;
}
