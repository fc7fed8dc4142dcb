#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/widgets/Control.h"

#include <vector>

namespace engine {

class ToggleGroup;

// Is on or off, and changes when it is clicked. Code and players change it alike: whoever listens hears every
// change, and none when it stays as it is.
//
//     "Toggle": {"on": true, "group": "tabs", "mark": "./check", "changed": "OnTab"}
class Toggle : public Control {
public:
    void describe(Fields& f) override;
    void treeChanged() override;
    void touchClick(const Touch&) override;

    bool isOn() const { return _on; }
    void setOn(bool on);
    void setGroup(ToggleGroup* group);

    BoundEvent<bool> changed;

private:
    void showMarks();
    void join();
    void turnOthersOff();

    bool _on = false;
    Ref<ToggleGroup> _group;
    Ref<Object> _mark;  // shown while it is on
};

// Of its toggles one is on at a time. Turning another one on first turns that one off; each reports. The last
// one can't be turned off, unless `allOff`.
class ToggleGroup : public Component {
public:
    void describe(Fields& f) override { f("allOff", allOff); }
    Toggle* chosen() const;  // nothing when none is on

    bool allOff = false;

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> _members;
};

}  // namespace engine
