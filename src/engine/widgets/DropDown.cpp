#include "engine/widgets/DropDown.h"

#include "engine/assets/Style.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/WidgetCanvas.h"

#include <algorithm>

namespace engine {

namespace {

const Registered<DropDown> registered("DropDown");

void keepOnScreen(Object& list) {
    layOut(list);
    const float lowest = the<Screen>().safe().min.y + the<Style>().number("space.gap");
    list.move({0, std::max(0.0f, lowest - Mask::around(list).min.y)});
}

}  // namespace

void DropDown::describe(Fields& f) {
    Control::describe(f);
    f("options", _options)("value", _value)("label", _label)("list", _list)("item", _item);
    f("changed", changed)("pressed", pressed);
    f.operation("Close", &DropDown::close);
}

void DropDown::disabled() {
    Control::disabled();
    close();
}

void DropDown::setValue(int value) {
    value = std::clamp(value, 0, std::max(0, static_cast<int>(_options.size()) - 1));
    if (value == _value) return;
    _value = value;
    show();
}

void DropDown::show() {
    if (_label && static_cast<size_t>(_value) < _options.size())
        _label->setKey(_options[static_cast<size_t>(_value)]);
}

void DropDown::touchDown(const Touch& touch) {
    Control::touchDown(touch);
    if (isUsable()) pressed.raise();
}

void DropDown::touchClick(const Touch&) {
    if (!isClicked()) return;
    sound("click");
    if (isOpen()) close();
    else open();
}

void DropDown::open() {
    if (isOpen() || !_list || !_item) return;
    for (int i = 0; i < static_cast<int>(_options.size()); ++i) {
        Object* item = instantiate(_item.get(), _item->parent());
        _items.emplace_back(item);
        if (Text* text = item->getBelow<Text>(Hidden::include))
            text->setKey(_options[static_cast<size_t>(i)]);
        if (Object* chosen = item->find("chosen")) chosen->show(i == _value);
        if (Button* button = item->getBelow<Button>(Hidden::include))
            button->click.add(this, [this, i] { pick(i); });
        item->show();
    }
    _list->show();
    keepOnScreen(*_item->parent());
}

void DropDown::close() {
    for (const Ref<Object>& item : std::exchange(_items, {}))
        if (item) item->destroy();
    if (_list) _list->hide();
}

void DropDown::pick(int value) {
    close();
    if (value == _value) return;
    setValue(value);
    changed.raise(_value);
}

}  // namespace engine
