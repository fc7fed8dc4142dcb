#include "screens/framework/ShowLayerEffect.h"

#include "engine/time/Tween.h"

namespace {
const Registered<ShowLayerEffect> registered("ShowLayerEffect");
constexpr float smallSize = 0.2f, growTime = 0.2f;  // of its size; seconds
}  // namespace

void ShowLayerEffect::created() {
    pannel->setLocalScale({smallSize, smallSize, smallSize});
    if (blackBlock) blackBlock->hide();
    scaleTo(*pannel, 1, growTime).ease(Ease::sineIn).unscaled().onDone([this] {
        if (blackBlock) blackBlock->show();
    });
}
