#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/widgets/Control.h"

#include <string>

namespace engine {

class Rect;
class Text;

// Takes words from the keyboard, on a phone from the one that it brings up. A click starts the edit, with all
// of the text selected; the return key, or a touch elsewhere, ends it. The return key also says `confirmed`,
// for the button beside the field. Code and players change the text alike: whoever listens hears every
// change, and may put another text in place at once.
//
//     "TextField": {"label": "./label", "placeholder": "./placeholder", "caret": "./label/caret",
//                   "limit": 12, "ended": "inputNameEnd"}
class TextField : public Control, public KeyTarget {
public:
    void describe(Fields& f) override;
    void treeChanged() override { show(); }
    void disabled() override;
    void frame() override;
    void touchClick(const Touch& touch) override;
    void typed(const std::string& text) override;
    void keyPressed(const std::string& key) override;
    void focusLost() override;

    const std::string& text() const { return _text; }
    int length() const;                     // in 16-bit units
    void setText(const std::string& text);  // cut to the limit
    void edit();                            // as if it was clicked
    void editByKeys();  // the same, unless a phone's keyboard would come up and cover the page
    void endEdit();
    bool isEdited() const { return _edited; }

    int limit = 0;  // in 16-bit units, as names are counted; 0: none
    BoundEvent<std::string> changed, ended, confirmed;

private:
    void change(size_t from, size_t to, const std::string& with);
    void show();
    void selectAll(bool all);
    void showWhatFits();

    std::string _text;
    size_t _caret = 0;                     // in bytes
    size_t _shownFrom = 0, _shownFor = 0;  // the first byte that is seen, with the caret at that one
    bool _edited = false;
    bool _byKeys = false;    // nobody has clicked it yet
    bool _selected = false;  // all of the text: what is typed takes its place
    double _lastKey = 0;     // the caret blinks from then on
    Ref<Text> _label;
    Ref<Object> _placeholder;  // shown while there is no text
    Ref<Rect> _caretMark, _selectionMark;
};

}  // namespace engine
