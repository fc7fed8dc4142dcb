#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/prelude.h"

namespace UI::Common {

// Gives a button that only calls something else the answer to a press, without any code:
//
//     "Button": {"click": "btnClick"}, "ButtonRebound": {"onClick": "Canvas/Router.showFunPatternPage"}
class ButtonRebound : public Component {
public:
    void describe(Fields& f) override;
    void btnClick();

    BoundEvent<> onClick;
};

}  // namespace UI::Common
