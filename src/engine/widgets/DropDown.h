#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/widgets/Control.h"

#include <string>
#include <vector>

namespace engine {

class Text;

// One of several texts, picked from a list that opens on a click. Only the player's picks are reported; code
// sets it silently.
//
//     "DropDown": {"options": ["UI/Easy", "UI/Normal"], "label": "./label",
//                  "list": "./list", "item": "./list/items/item"}
//
// The item is hidden in the template and copied for each option; its first Text shows the option, and its
// child "chosen" marks the present one. The list closes with a pick, or by the operation Close.
class DropDown : public Control {
public:
    void describe(Fields& f) override;
    void treeChanged() override { show(); }
    void disabled() override;
    void touchDown(const Touch& touch) override;
    void touchClick(const Touch&) override;

    int value() const { return _value; }
    const std::string& option() const { return _options.at(static_cast<size_t>(_value)); }
    void setValue(int value);
    void open();
    void close();
    bool isOpen() const { return !_items.empty(); }

    BoundEvent<int> changed;
    BoundEvent<> pressed;  // a finger came down on it

private:
    void show();
    void pick(int value);

    int _value = 0;
    std::vector<std::string> _options;  // keys of the language, or plain words
    Ref<Text> _label;
    Ref<Object> _list, _item;
    std::vector<Ref<Object>> _items;
};

}  // namespace engine
