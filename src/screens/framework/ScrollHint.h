#pragma once
#include "engine/prelude.h"

#include "engine/time/Tween.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Touch.h"

// Rolls a list from its end to its start, to show a player how much there is. It sits on an object that
// covers the list, is hidden otherwise, and catches the first touch, which stops it.
//
//     {"name": "hint", "shown": false,
//      "components": {"Rect": {"at": "fill"}, "TouchCatcher": {}, "ScrollHint": {"_scroll": "scroll"}}}
class ScrollHint : public Component, public TouchTarget {
public:
    void describe(Fields& f) override { f("_scroll", _scroll); }
    void disabled() override { stop(); }
    void touchDown(const Touch&) override { stop(); }
    void play();
    void stop();

private:
    Ref<ScrollView> _scroll;
    Ref<Tween> _tween;
};
