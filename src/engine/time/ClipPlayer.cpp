#include "engine/time/ClipPlayer.h"

#include "engine/App.h"
#include "engine/assets/TemplateLoader.h"
#include "engine/base/Log.h"
#include "engine/object/Anchored.h"
#include "engine/time/Clock.h"
#include "engine/time/Curve.h"
#include "engine/time/Turns.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>

namespace engine {

// Those that play something.
class ClipPlayers {
public:
    ClipPlayers() {
        App::current().at(Stage::clips, [this] { run(); });
    }
    void add(ClipPlayer& player) {
        if (std::find(_playing.begin(), _playing.end(), &player) == _playing.end())
            _playing.emplace_back(&player);
    }

private:
    void run() {
        const std::vector<Ref<ClipPlayer>> before = _playing;  // a clip's end may start others
        for (const Ref<ClipPlayer>& player : before)
            if (player && player->isPlaying()) player->advance();
        std::erase_if(_playing, [](const Ref<ClipPlayer>& p) { return !p || !p->isPlaying(); });
    }
    std::vector<Ref<ClipPlayer>> _playing;
};

namespace {

const Registered<ClipPlayer> registered("ClipPlayer");

class Reporting : public Reader {
public:
    void mistake(const Value& at, const std::string& what) override { reportMistake(at, what); }
};

// Something made of plain numbers, each of which runs along a curve of its own.
template <class T> class Course {
public:
    explicit Course(const Clip::Move& move) {
        Reporting reader;
        std::array<std::vector<Curve::Key>, size> keys;
        for (const Clip::Key& key : move.keys) {
            T value{};
            FieldOf<T>::read(value, key.value, reader);
            std::optional<Ease> ease;
            if (!key.ease.isNothing()) FieldOf<Ease>::read(ease.emplace(), key.ease, reader);
            const auto numbers = std::bit_cast<Numbers>(value);
            for (size_t i = 0; i < size; ++i) keys[i].push_back({key.time, numbers[i], ease});
        }
        for (size_t i = 0; i < size; ++i) _curves[i] = Curve(std::move(keys[i]));
    }
    T at(float time) const {
        Numbers numbers;
        for (size_t i = 0; i < size; ++i) numbers[i] = _curves[i].at(time);
        return std::bit_cast<T>(numbers);
    }

private:
    static constexpr size_t size = sizeof(T) / sizeof(float);
    using Numbers = std::array<float, size>;
    std::array<Curve, size> _curves;
};

using Show = std::function<void(float time)>;

template <class T, class Set> Show along(const Clip::Move& move, Set set) {
    return [course = Course<T>(move), set](float time) { set(course.at(time)); };
}

// Calls `set` with each key's value when its time has come.
template <class Set> Show jumping(const Clip::Move& move, Set set) {
    return [keys = move.keys, set, last = std::ptrdiff_t(-1)](float time) mutable {
        const auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Clip::Key& k) {
            return t + Clock::moment < k.time;
        });
        const auto now = std::max<std::ptrdiff_t>(0, next - keys.begin() - 1);
        if (std::exchange(last, now) != now) set(keys[static_cast<size_t>(now)].value);
    };
}

// Runs smoothly when the field is a T.
template <class T> bool runs(Show& show, const Clip::Move& move, const Field& field, Component& component) {
    if (*field.type->type != typeid(T)) return false;
    T* member = static_cast<T*>(field.in(static_cast<void*>(&component)));
    show = along<T>(move, [member](const T& value) { *member = value; });
    return true;
}

Show changeField(const Clip::Move& move, Object& object) {
    const size_t dot = move.property.rfind('.');
    const std::string className = move.property.substr(0, dot);
    Component* found = nullptr;
    for (const auto& c : object.components())
        if (c->className() == className && !c->isMarked()) found = found ? found : c.get();
    const Field* field = found && dot != std::string::npos
                             ? found->classInfo().fields.find(move.property.substr(dot + 1))
                             : nullptr;
    if (!field) {
        reportMistake(move.place, "\"" + object.name() + "\" has no \"" + move.property + "\"");
        return {};
    }
    Show show;
    if (!runs<float>(show, move, *field, *found) && !runs<Vec2>(show, move, *field, *found) &&
        !runs<Vec3>(show, move, *field, *found) && !runs<Color>(show, move, *field, *found))
        show = jumping(move, [field, found](const Value& value) {
            Reporting reader;
            field->type->read(field->in(static_cast<void*>(found)), value, reader);
        });
    return [component = Ref<Component>(found), show](float time) {
        if (component) show(time);
    };
}

// One number is for both sides.
Clip::Move withBothSides(Clip::Move scale) {
    for (Clip::Key& key : scale.keys)
        if (key.value.isNumber()) key.value = Value::List{key.value, key.value};
    return scale;
}

Show changeObject(const Clip::Move& move, Object& object) {
    if (move.property == "position")
        return along<Vec2>(move, [&object](Vec2 place) {
            if (Anchored* widget = object.get<Anchored>()) widget->setAnchored(place);
            else object.setLocalPosition(Vec3(place, object.localPosition().z));
        });
    if (move.property == "scale")
        return along<Vec2>(withBothSides(move), [&object](Vec2 scale) {
            object.setLocalScale(Vec3(scale, object.localScale().z));
        });
    if (move.property == "rotation")
        return along<float>(move, [&object](float degrees) {
            object.setLocalRotation(object.localRotation().withDegrees(degrees));
        });
    if (move.property == "shown")
        return jumping(move, [&object](const Value& shown) { object.show(shown.asBool()); });
    return changeField(move, object);
}

Show bind(const Clip::Move& move, Object& top) {
    Object* object = move.object.empty() ? &top : top.find(move.object);
    if (!object) {
        reportMistake(move.place, "there is no \"" + move.object + "\" below \"" + top.name() + "\"");
        return {};
    }
    return [object = Ref<Object>(object), show = changeObject(move, *object)](float time) {
        if (object && show) show(time);
    };
}

}  // namespace

void ClipPlayer::describe(Fields& f) {
    f("clips", clips)("unscaled", unscaled)("whenShown", _whenShown)("ended", ended);
    f.operation("Play", &ClipPlayer::play).operation("Stop", &ClipPlayer::stop);
}

void ClipPlayer::enabled() {
    if (!_whenShown.empty()) play(_whenShown);
}

void ClipPlayer::check() {
    for (const Clip* clip : clips)
        for (const Clip::Move& move : clip ? clip->moves : std::vector<Clip::Move>()) bind(move, object());
}

void ClipPlayer::play(const std::string& name) {
    const auto found =
        std::find_if(clips.begin(), clips.end(), [&](const Clip* c) { return c && c->name() == name; });
    if (found == clips.end()) return logError("\"{}\" has no clip \"{}\"", object().name(), name);
    if (!counts()) return logError("\"{}\" is hidden and can't play \"{}\"", object().name(), name);
    stop();
    _clip = *found;
    _moves = std::make_shared<std::vector<Show>>();
    for (const Clip::Move& move : _clip->moves)
        if (Show show = bind(move, object())) _moves->push_back(std::move(show));
    _time = 0;
    _startedIn = the<Turns>().now;
    the<ClipPlayers>().add(*this);
    show(_moves, 0);
}

void ClipPlayer::stop() {
    _clip = nullptr;
    _moves = nullptr;
}

void ClipPlayer::advance() {
    const Clock& clock = the<Clock>();
    const float passed = unscaled ? clock.unscaledFrame() : clock.frame();
    if (passed == 0 || _startedIn == the<Turns>().now) return;
    const Clip& clip = *_clip;
    _time += passed;
    if (clip.loop && _time > clip.length - Clock::moment)
        _time = std::max(0.0, std::fmod(_time + Clock::moment, clip.length) - Clock::moment);
    const bool over = _time > clip.length - Clock::moment;
    const auto moves = _moves;
    if (over) stop();
    show(moves, over ? clip.length : _time);
    if (over) ended.raise(clip.name());
}

// Holds the moves itself: a clip may hide its own player, or start another clip by what it shows.
void ClipPlayer::show(std::shared_ptr<std::vector<Show>> moves, double time) {
    for (const Show& one : *moves) one(static_cast<float>(time));
}

}  // namespace engine
