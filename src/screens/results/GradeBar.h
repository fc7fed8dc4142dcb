#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

namespace engine {
class Tween;
}

// The player's grade and the bar that leads to the next one. It fills before his eyes, past a new grade if
// there is one.
class GradeBar : public Component {
public:
    struct Standing {
        int grade = 0, experience = 0;
        int needed = 0;  // for the next grade; 0: there is none

        static Standing now();
        float part() const;
    };

    void describe(Fields& f) override;
    void show(const Standing& standing);
    void fill(const Standing& from, const Standing& to, float delay);  // seconds

private:
    void tell(const Standing& standing);
    Tween& growTo(float part);

    Ref<Text> _grade, _experience;
    Ref<Image> _fill;    // what he had
    Ref<Image> _gained;  // below it, what comes
    Ref<Tween> _filling;
};
