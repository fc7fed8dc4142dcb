#pragma once
#include "engine/prelude.h"

#include <string>
#include <vector>

// Keys that click the Button on its object, at the moment they go down. For controls of a match: while the
// clock stands they do nothing.
class Shortcut : public Component {
public:
    void describe(Fields& f) override { f("keys", _keys); }
    void frame() override;

private:
    std::vector<std::string> _keys;
};
