#include "engine/widgets/InputScript.h"

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Screen.h"

#include <algorithm>
#include <sstream>

namespace engine {

namespace {
constexpr double tapTime = 0.08, dragTime = 0.3, dragPace = 1 / 60.0;
}

InputScript::InputScript(const std::string& text) : _start(the<Clock>().unscaledSeconds()) {
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) read(line.substr(0, line.find('#')));
    std::stable_sort(_actions.begin(), _actions.end(),
                     [](const Action& a, const Action& b) { return a.second < b.second; });
}

void InputScript::touch(double second, const char* what, int finger, const Place& from, const Place& to,
                        float part) {
    _actions.push_back({second, what, finger, from, to, part, {}});
}

void InputScript::read(const std::string& line) {
    std::istringstream in(line);
    double second;
    std::string what;
    if (!(in >> std::ws) || in.eof()) return;
    const auto place = [&in] {
        Place p;
        const auto start = in.tellg();
        if (in >> p.point.x >> p.point.y) return p;
        in.clear();
        in.seekg(start);
        in >> p.object;
        return p;
    };
    if (in >> second >> what) {
        if (what == "tap") {
            const Place at = place();
            touch(second, "down", ++_fingers, at, at, 0);
            touch(second + tapTime, "up", _fingers, {}, {}, 0);
        } else if (what == "drag") {
            const Place from = place();
            std::string word;
            in >> word;
            const Place to = place();
            double time = dragTime;
            if (in >> word) in >> time;
            in.clear();
            const int moves = std::max(1, static_cast<int>(time / dragPace));
            touch(second, "down", ++_fingers, from, to, 0);
            for (int i = 1; i <= moves; ++i)
                touch(second + time * i / moves, "move", _fingers, from, to,
                      static_cast<float>(i) / static_cast<float>(moves));
            touch(second + time, "up", _fingers, {}, {}, 0);
        } else if (what == "down" || what == "move") {
            int finger = 0;
            in >> finger;
            const Place at = place();
            touch(second, what == "down" ? "down" : "move", finger, at, at, 0);
        } else if (what == "up") {
            int finger = 0;
            in >> finger;
            touch(second, "up", finger, {}, {}, 0);
        } else if (what == "press" || what == "release" || what == "type") {
            std::string text;
            std::getline(in >> std::ws, text);
            text.erase(text.find_last_not_of(" \r") + 1);
            _actions.push_back({second, what, 0, {}, {}, 0, text});
        } else in.setstate(std::ios::failbit);
    }
    if (in.fail()) logError("an input script can't be read: {}", line);
}

Vec2 InputScript::find(const Place& place) {
    const Screen& screen = the<Screen>();
    if (place.object.empty()) return {place.point.x, screen.size().y - place.point.y};
    const Object* object = the<World>().find(place.object);
    if (!object) {
        logError("an input script can't find {}", place.object);
        return {-1, -1};
    }
    return object->toWorld(Rect::boxOf(*object).center());
}

void InputScript::run(Input& input) {
    const double now = the<Clock>().unscaledSeconds() - _start + 1e-6;
    for (; _next < _actions.size() && _actions[_next].second <= now; ++_next) {
        const Action& a = _actions[_next];
        if (a.what == "down") input.down(a.finger, find(a.from));
        else if (a.what == "move") input.move(a.finger, mix(find(a.from), find(a.to), a.part));
        else if (a.what == "up") input.up(a.finger);
        else if (a.what == "press") input.press(a.text);
        else if (a.what == "release") input.release(a.text);
        else input.type(a.text);
    }
}

}  // namespace engine
