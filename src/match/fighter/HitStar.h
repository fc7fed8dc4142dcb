#pragma once
#include "engine/prelude.h"

// Shows where a weapon has hit the fighter: a star behind him and sparks, the larger the harder the blow. It belongs on his root; his parts call
// it.
class HitStar : public Component {
public:
    void describe(Fields& f) override;
    void destroyed() override;
    void Show(Vec2 at, float speed);

private:
    Ref<Object> _template, _star;            // the one star is shown again and again
    float _leastSpeed = 3, _fullSpeed = 15;  // units a second
};
