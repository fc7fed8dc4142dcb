#include "engine/widgets/Toggle.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<Toggle> toggle("Toggle");
const Registered<ToggleGroup> group("ToggleGroup");
}  // namespace

void Toggle::describe(Fields& f) {
    Control::describe(f);
    f("on", _on)("group", _group)("mark", _mark)("changed", changed);
}

void Toggle::treeChanged() {
    join();
    showMarks();
}

void Toggle::touchClick(const Touch&) {
    if (!isClicked()) return;
    sound("toggle");
    setOn(!_on);
}

void Toggle::showMarks() {
    if (_mark) _mark->show(_on);
}

void Toggle::join() {
    if (!_group) return;
    std::vector<Ref<Toggle>>& members = _group->_members;
    std::erase_if(members, [](const Ref<Toggle>& t) { return !t; });
    if (std::find(members.begin(), members.end(), this) == members.end()) members.emplace_back(this);
}

void Toggle::setGroup(ToggleGroup* group) {
    if (_group == group) return;
    if (_group) std::erase_if(_group->_members, [this](const Ref<Toggle>& t) { return t == this; });
    _group = group;
    join();
    if (_on) turnOthersOff();
}

void Toggle::setOn(bool on) {
    if (on == _on) return;
    if (!on && _group && !_group->allOff) return;
    _on = on;
    showMarks();
    if (on) turnOthersOff();
    if (_on == on) changed.raise(on);
}

void Toggle::turnOthersOff() {
    if (!_group) return;
    const std::vector<Ref<Toggle>> members = _group->_members;
    for (const Ref<Toggle>& t : members) {
        if (!t || t == this || !t->_on) continue;
        t->_on = false;
        t->showMarks();
        t->changed.raise(false);
    }
}

Toggle* ToggleGroup::chosen() const {
    for (const Ref<Toggle>& t : _members)
        if (t && t->isOn() && !t->isMarked() && !t->object().isMarked()) return t;
    return nullptr;
}

}  // namespace engine
