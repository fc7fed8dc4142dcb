#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// The score of a duel between two, with a head for each. Teams and campaigns count otherwise, without it.
class ScoreBoard : public Component {
public:
    void describe(Fields& f) override;
    void frame() override;

private:
    Ref<Object> _plate;
    Ref<Text> _score;
    Ref<Text> _next;  // in clear letters while a point waits, so that the easel sets them meanwhile
    Ref<Image> _left, _right;
    float _delay = 0;     // seconds from a knock-out until its point is counted: the bang has the eye first
    float _sinceEnd = 0;  // seconds
};
