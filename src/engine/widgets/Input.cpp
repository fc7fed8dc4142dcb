#include "engine/widgets/Input.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Canvases.h"
#include "engine/widgets/InputScript.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace engine {

namespace {

// Calls all components of an object that listen and can be reached. They may do anything, also to each other.
template <class T, class Call> void tell(Object* object, Call call) {
    if (!object || object->isMarked()) return;
    for (size_t i = 0; i < object->components().size(); ++i) {
        Component& c = *object->components()[i];
        T* target = c.counts() && !c.isMarked() ? dynamic_cast<T*>(&c) : nullptr;
        if (!target) continue;
        try {
            call(*target);
        } catch (...) {
            logFailure(fmt::format("touch of {} on \"{}\"", c.className(), object->name()).c_str());
        }
    }
}

template <class T, class Wanted> Object* nearest(Object* from, Wanted wanted) {
    for (Object* o = from; o; o = o->parent())
        for (const auto& c : o->components())
            if (c->counts() && !c->isMarked())
                if (T* target = dynamic_cast<T*>(c.get()); target && wanted(*target)) return o;
    return nullptr;
}

Object* targetAbove(Object* touched) {
    return nearest<TouchTarget>(touched, [](const TouchTarget&) { return true; });
}

constexpr int mouse = 0;  // its number among the fingers

// Such a key counts as held even while somebody writes.
bool changesOthers(const std::string& key) {
    return key.ends_with(" Ctrl") || key.ends_with(" GUI");
}

bool isGrip(const Object& holder) {
    const auto* target = holder.get<TouchTarget>();
    return target && target->isGrip();
}

bool leadsBack(const Object* holder) {
    const auto* button = holder ? holder->get<Button>() : nullptr;
    return button && button->leadsBack;
}

bool isOver(const Object& object, Vec2 point) {
    return Rect::boxOf(object).contains(object.toOwn(point));
}

}  // namespace

Input::Input() {
    the<Canvases>();
    App::current().at(Stage::input, [this] { deliver(); });
    switchTextInput();
}

Input::~Input() = default;

// ---- where it comes from

void Input::down(int finger, Vec2 at) {
    _isAway = false;  // not every device tells that he is back
    _waiting.push_back({Kind::down, finger, at, {}, {}});
}

void Input::move(int finger, Vec2 to) {
    if (!_waiting.empty() && _waiting.back().kind == Kind::move && _waiting.back().finger == finger)
        _waiting.back().at = to;
    else _waiting.push_back({Kind::move, finger, to, {}, {}});
}

void Input::up(int finger) {
    _waiting.push_back({Kind::up, finger, {}, {}, {}});
}

void Input::press(const std::string& key) {
    _isAway = false;
    _waiting.push_back({Kind::press, 0, {}, key, {}});
}

void Input::release(const std::string& key) {
    _waiting.push_back({Kind::release, 0, {}, key, {}});
}

void Input::type(const std::string& text) {
    _waiting.push_back({Kind::type, 0, {}, text, {}});
}

void Input::wheel(Vec2 at, Vec2 turns) {
    _waiting.push_back({Kind::wheel, 0, at, {}, turns});
}

void Input::play(const std::string& script) {
    _script = std::make_unique<InputScript>(script);
}

bool Input::isPlaying() const {
    return _script && !_script->isOver();
}

// Devices may number their fingers by any 64 bits, and anew with each touch.
int Input::numberOf(const SDL_Event& e) {
    const std::pair<int64_t, int64_t> free, key(e.tfinger.touchId, e.tfinger.fingerId + 1);
    auto at = std::find(_devices.begin(), _devices.end(), key);
    if (at == _devices.end()) at = std::find(_devices.begin(), _devices.end(), free);
    if (at == _devices.end()) at = _devices.insert(at, free);
    *at = e.type == SDL_FINGERUP ? free : key;
    return mouse + 1 + static_cast<int>(at - _devices.begin());
}

void Input::handle(const SDL_Event& e) {
    const Vec2 size = the<Screen>().size();
    const auto ofWindow = [size](uint32_t id, int x, int y) {
        int width = 0, height = 0;  // in the window's points, which need not be pixels
        if (SDL_Window* window = SDL_GetWindowFromID(id)) SDL_GetWindowSize(window, &width, &height);
        if (width <= 0 || height <= 0)
            return the<Screen>().toUnits({static_cast<float>(x), static_cast<float>(y)});
        return Vec2(static_cast<float>(x) / static_cast<float>(width) * size.x,
                    size.y - static_cast<float>(y) / static_cast<float>(height) * size.y);
    };
    const auto onGlass = [&e, size] { return Vec2(e.tfinger.x * size.x, (1 - e.tfinger.y) * size.y); };
    // A finger also comes as a mouse, and the mouse as a finger; each is heard once.
    const auto isMouse = [&e] {
        return e.button.which != SDL_TOUCH_MOUSEID && e.button.button == SDL_BUTTON_LEFT;
    };
    const auto isFinger = [&e] { return e.tfinger.touchId != SDL_MOUSE_TOUCHID; };
    switch (e.type) {
        case SDL_MOUSEBUTTONDOWN:
            if (isMouse()) down(mouse, ofWindow(e.button.windowID, e.button.x, e.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (e.motion.which != SDL_TOUCH_MOUSEID)
                move(mouse, ofWindow(e.motion.windowID, e.motion.x, e.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (isMouse()) up(mouse);
            break;
        case SDL_FINGERDOWN:
            if (isFinger()) down(numberOf(e), onGlass());
            break;
        case SDL_FINGERMOTION:
            if (isFinger()) move(numberOf(e), onGlass());
            break;
        case SDL_FINGERUP:
            if (isFinger()) up(numberOf(e));
            break;
        case SDL_KEYDOWN: press(SDL_GetScancodeName(e.key.keysym.scancode)); break;
        case SDL_KEYUP: release(SDL_GetScancodeName(e.key.keysym.scancode)); break;
        case SDL_TEXTINPUT: type(e.text.text); break;
        case SDL_MOUSEWHEEL:
            wheel(ofWindow(e.wheel.windowID, e.wheel.mouseX, e.wheel.mouseY),
                  {e.wheel.preciseX, e.wheel.preciseY});
            break;
        case SDL_WINDOWEVENT:
            if (e.window.event == SDL_WINDOWEVENT_FOCUS_LOST) letGo();
            if (e.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) _isAway = false;
            break;
        default: break;
    }
}

// Another window hears when the keys and the mouse come up.
void Input::letGo() {
    for (const std::string& key : _held) release(key);
    if (find(mouse)) up(mouse);
    _isAway = true;
}

// ---- who asks

std::vector<Touch> Input::touches() const {
    std::vector<Touch> all;
    for (const Finger& f : _fingers) all.push_back(f.touch);
    return all;
}

bool Input::isHeld(std::string_view key) const {
    return std::find(_held.begin(), _held.end(), key) != _held.end();
}

bool Input::wentDown(std::string_view key) const {
    return std::find(_wentDown.begin(), _wentDown.end(), key) != _wentDown.end();
}

// Those that went down last stand last.
float Input::axis(std::string_view less, std::string_view more) const {
    float way = 0;
    for (const auto* keys : {&_held, &_wentDown})
        for (const std::string& key : *keys)
            if (key == less || key == more) way = key == less ? -1 : 1;
    return way;
}

std::string Input::labelOf(const std::string& key) {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return key;
    const std::string label = SDL_GetKeyName(SDL_GetKeyFromScancode(SDL_GetScancodeFromName(key.c_str())));
    return label.empty() ? key : label;
}

// ---- where it goes

void Input::deliver() {
    if (_script) _script->run(*this);
    const std::vector<Happening> now = std::move(_waiting);
    _waiting.clear();
    _wentDown.clear();
    for (const Happening& h : now) {
        try {
            deliver(h);
        } catch (...) {
            logFailure("a touch or key");
        }
    }
    heard.raise();
}

void Input::deliver(const Happening& h) {
    switch (h.kind) {
        case Kind::down: return touchDown(h.finger, h.at);
        case Kind::move:
            if (Finger* f = find(h.finger)) touchMove(*f, h.at);
            return;
        case Kind::up: return touchUp(h.finger);
        case Kind::press:
            if (_focus && !changesOthers(h.text)) {
                _isRepeated = std::ranges::count(_leftOver, h.text) > 0;
                if (!_isRepeated) _focus->keyPressed(h.text);
                return;
            }
            if (isHeld(h.text)) return;
            _held.push_back(h.text);
            _wentDown.push_back(h.text);
            return;
        case Kind::release:
            std::erase(_held, h.text);
            if (std::erase(_leftOver, h.text)) _isRepeated = false;
            return;
        case Kind::type:
            if (_focus && !_isRepeated) _focus->typed(h.text);
            return;
        case Kind::wheel:
            nearest<DragTarget>(the<Canvases>().touched(h.at),
                                [&](DragTarget& t) { return t.touchWheel(h.turns); });
            return;
    }
}

void Input::setFocus(KeyTarget* target) {
    if (_focus == target) return;
    const Ref<KeyTarget> before = _focus;
    _focus = target;
    _leftOver = std::exchange(_held, {});
    _isRepeated = false;
    if (before) before->focusLost();
    switchTextInput();
}

// On a desktop it begins switched on, and then an input method takes the letters that steer a fight.
void Input::switchTextInput() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    if (_focus) SDL_StartTextInput();
    else SDL_StopTextInput();
}

Input::Finger* Input::find(int finger) {
    const auto at = std::find_if(_fingers.begin(), _fingers.end(),
                                 [&](const Finger& f) { return f.touch.finger == finger; });
    return at == _fingers.end() ? nullptr : &*at;
}

// Many tap everything twice. When the first tap has opened or closed a page, the second one would press what
// has come under the finger. Where the first widget still lies, he means its neighbour.
bool Input::isStray(const Object* holder, Vec2 at) const {
    constexpr double doubleTap = 0.5, quickDoubleTap = 0.28;  // seconds from letting go to the next touch
    constexpr float near = 30;                                // units
    if (holder && isGrip(*holder)) return false;
    const Clock& clock = the<Clock>();
    // It came at any time of the last frame, which is long when it makes a page.
    const double since = clock.unscaledSeconds() - clock.unscaledFrame() - _lastTap.time;
    // Who goes back by two pages needs no look at the one between them.
    const bool goesOnBack = _lastTap.ledBack && leadsBack(holder);
    if (since > (goesOnBack ? quickDoubleTap : doubleTap) || distance(at, _lastTap.at) > near) return false;
    const Object* first = _lastTap.holder.get();
    return !first || (first != holder && targetAbove(the<Canvases>().touched(_lastTap.at)) != first);
}

void Input::touchDown(int finger, Vec2 at) {
    if (find(finger)) touchUp(finger);
    Finger& f = _fingers.emplace_back();
    f.touch = {finger, at, {}, at};
    f.under = the<Canvases>().touched(at);
    f.holder = targetAbove(f.under.get());
    if (isStray(f.holder.get(), at)) {
        // He may still push a list with it, but no slider.
        if (f.holder && f.holder->get<DragTarget>()) f.under = f.holder->parent();
        f.holder = nullptr;
    } else if (const auto* typing = dynamic_cast<const Component*>(_focus.get());
               typing && &typing->object() != f.holder)
        setFocus(nullptr);
    for (Object* o = f.under.get(); o; o = o->parent())
        tell<DragTarget>(o, [&](DragTarget& t) {
            if (t.touchNear(f.touch)) f.under = o, f.holder = nullptr;
        });
    tell<TouchTarget>(f.holder, [&](TouchTarget& t) { t.touchDown(f.touch); });
}

// Listeners can't take fingers away, so `f` stays.
void Input::touchMove(Finger& f, Vec2 to) {
    f.touch.movement = to - f.touch.position;
    f.touch.position = to;
    if (f.touch.movement == Vec2()) return;
    const Touch touch = f.touch;
    if (f.holder && !f.holder->isShown()) {
        if (isGrip(*f.holder)) return;
        f.holder = nullptr;
    }
    if (f.dragger && !f.dragger->isShown()) f.dragger = f.under = nullptr;
    while (f.under && !f.under->isShown()) f.under = f.under->parent();
    if (!f.dragger) {
        f.dragger = nearest<DragTarget>(f.under, [&](const DragTarget& t) { return t.wantsDrag(touch); });
        if (f.dragger && f.holder && f.dragger != f.holder) {
            tell<TouchTarget>(f.holder, [&](TouchTarget& t) { t.touchUp(touch); });
            f.holder = nullptr;
        }
    }
    tell<DragTarget>(f.dragger, [&](DragTarget& t) { t.touchDrag(touch); });
    if (!f.holder || f.over == isOver(*f.holder, to)) return;
    f.over = !f.over;
    tell<TouchTarget>(f.holder, [&](TouchTarget& t) { t.touchOver(f.over); });
}

void Input::touchUp(int finger) {
    const Finger* held = find(finger);
    if (!held) return;
    Finger f = *held;
    _fingers.erase(_fingers.begin() + (held - _fingers.data()));
    f.touch.movement = {};
    const bool click = f.holder && targetAbove(the<Canvases>().touched(f.touch.position)) == f.holder;
    tell<TouchTarget>(f.holder, [&](TouchTarget& t) { t.touchUp(f.touch); });
    if (click) {
        _lastTap = {f.holder, f.touch.position, the<Clock>().unscaledSeconds(), leadsBack(f.holder.get())};
        tell<TouchTarget>(f.holder, [&](TouchTarget& t) { t.touchClick(f.touch); });
    }
    tell<DragTarget>(f.dragger, [&](DragTarget& t) { t.touchDragEnd(f.touch); });
}

}  // namespace engine
