#pragma once
#include "engine/base/Vec.h"

#include <string>
#include <vector>

namespace engine {

class Input;

// Touches and keys with their times, for tests, tools and pictures. A line has the second, by the unscaled
// clock and counted from the start of the script, and what happens then; # starts a remark.
//
//     0.5 tap Canvas/Home/Solo                     a place is an object by its path,
//     1.0 down 1 100 620                           or units from the top left corner, as read off a picture
//     1.5 move 1 160 620
//     2.0 up 1
//     2.0 drag 640 500 to 640 200 in 0.4
//     3.0 press W
//     3.5 release W
//     4.0 type Anna
class InputScript {
public:
    explicit InputScript(const std::string& text);

    void run(Input& input);  // what is due
    bool isOver() const { return _next == _actions.size(); }

private:
    struct Place {
        std::string object;
        Vec2 point;
    };
    struct Action {
        double second;
        std::string what;
        int finger = 0;
        Place from, to;
        float part = 0;  // of the way from one to the other
        std::string text;
    };
    void read(const std::string& line);
    void touch(double second, const char* what, int finger, const Place& from, const Place& to, float part);
    static Vec2 find(const Place& place);

    std::vector<Action> _actions;
    size_t _next = 0;
    double _start;
    int _fingers = 1000;
};

}  // namespace engine
