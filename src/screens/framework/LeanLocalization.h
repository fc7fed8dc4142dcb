#pragma once
#include "engine/prelude.h"

// For the few widgets whose place or size depends on the language: a word in a picture, an arrow beside it.
// Languages without a value of their own take the Chinese one.
class LeanLocalization : public Component {
public:
    void describe(Fields& f) override;
    void created() override;

protected:
    virtual void apply(Vec2 value) = 0;

private:
    void follow();

    Vec2 chinese, english, traditional, japanese;
};

class LeanLocalizationPosition : public LeanLocalization {
    void apply(Vec2 place) override;  // from its anchors
};

class LeanLocalizationSize : public LeanLocalization {
    void apply(Vec2 size) override;
};
