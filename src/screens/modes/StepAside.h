#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Rect.h"

// Lets a fighter hop aside while a board of weapons or suits covers his place, so that he is seen with what
// he is given. Boards hide what they cover: here that is `_place`, what else stands there. With `_otherPlace`
// covered too there is no room left, and he stays behind his board. When the other one comes over, he steps
// back, so that his own weapon does not hide the one that is being chosen.
class StepAside : public Component {
public:
    void describe(Fields& f) override { f("_place", _place)("_otherPlace", _otherPlace)("_aside", _aside); }
    void created() override;
    void disabled() override;
    void frame() override;

private:
    void stand(float away);

    Ref<Object> _place, _otherPlace;  // the second is optional
    float _aside = 0;                 // units to the right
    Vec2 _home;
    float _away = 0;  // 0 at home, 1 aside
};
