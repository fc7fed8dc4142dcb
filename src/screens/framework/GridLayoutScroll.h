#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Rect.h"

namespace UI::Common {

// Brings one of the children of a list to the middle of the window that the list is seen through. Templates
// give its name.
class GridLayoutScroll : public Component {
public:
    void describe(Fields& f) override;
    void scrollToByLeftUp(Object* target);  // a moment later, when the list is laid out

private:
    void scrollToChild(const std::string& name) { scrollToByLeftUp(content->object().find(name)); }
    void scroll();

    Ref<Rect> viewPort, content;
    Ref<Object> _target;
};

}  // namespace UI::Common
