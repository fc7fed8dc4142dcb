#pragma once
#include "engine/widgets/Touch.h"
#include "engine/widgets/Widget.h"

namespace engine {

// The common part of what players press: whether it can be used, and how it looks while it is held or can't
// be. Pictures with a pressed face show it, and what lies on them sinks along; the style sheet says how far.
// Classes with a `disabled` of their own call this one.
class Control : public Widget, public TouchTarget {
public:
    void describe(Fields& f) override { f("interactable", interactable); }
    void disabled() override;
    void adjust(View& view) const override;
    void adjustChildren(View& view) const override;

    void touchDown(const Touch& touch) override;
    void touchUp(const Touch& touch) override;
    void touchOver(bool over) override { _over = over; }

    // Its own switch and those of the groups around it.
    bool isUsable() const;
    bool isPressed() const { return _fingers > 0 && _over; }

    bool interactable = true;

protected:
    // For touchClick: it was neither hidden nor disabled since the finger went down, and can be used.
    bool isClicked() const { return _kept && isUsable(); }
    // A sound by its name in the style sheet: "click".
    static void sound(const std::string& name);

private:
    int _fingers = 0;
    bool _kept = false;
    bool _over = true;
};

}  // namespace engine
