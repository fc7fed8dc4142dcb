#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/widgets/Control.h"

namespace engine {

class Image;
class Rect;

// A number that is set by dragging a knob along a track, or by touching the track. Code and players change it
// alike: whoever listens hears every change, and none when it stays as it is.
//
//     "Slider": {"max": 10, "whole": true, "value": 10, "knob": "./track/knob", "bar": "./track/bar"}
class Slider : public Control, public DragTarget {
public:
    void describe(Fields& f) override;
    void treeChanged() override { show(); }
    void adjustChildren(View&) const override {}  // only the knob's face shows that it is held
    void touchDown(const Touch& touch) override;
    void touchDrag(const Touch& touch) override;

    float value() const { return _value; }
    void setValue(float value);  // brought between the ends

    float min = 0, max = 1;
    bool whole = false;  // without fractions
    BoundEvent<float> changed;

private:
    void show();

    float _value = 0;
    Ref<Rect> _knob;  // moves from one end of its parent to the other
    Ref<Image> _bar;  // filled up to the value
};

}  // namespace engine
