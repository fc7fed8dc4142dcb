#include "engine/prelude.h"

#include "engine/draw/Camera.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Screen.h"
#include "engine/widgets/WidgetCanvas.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace {

constexpr float faint = 0.3f, fading = 4;  // opacity, and its change in a second

// Whoever plays with keys needs to see the fighters more than the sticks and buttons on the screen: these
// turn faint while somebody is behind them.
class SeeThrough : public Component {
public:
    void describe(Fields& f) override { f("_fighters", _fighters)("_controls", _controls); }
    void lateFrame() override;

private:
    struct Control {
        void describe(Fields& f) { f("group", group)("picture", picture); }
        Ref<CanvasGroup> group;
        Ref<Object> picture;  // the part of it that hides something
    };
    bool hidesSomebody(const Object& picture) const;

    Ref<GamingPlayerManager> _fighters;
    std::vector<Control> _controls;
};

void SeeThrough::lateFrame() {
    const float change = fading * the<Clock>().unscaledFrame();
    // Who has stopped the clock may be moving them to another place.
    const bool mayFade = !the<Input>().hasFingers() && !the<Clock>().stopped();
    for (const Control& control : _controls) {
        float& alpha = control.group->alpha;
        const float wanted = mayFade && hidesSomebody(*control.picture) ? faint : 1;
        alpha = std::clamp(wanted, alpha - change, alpha + change);
    }
}

bool SeeThrough::hidesSomebody(const Object& picture) const {
    const Camera* camera = Camera::ofScene();
    if (!camera || !picture.isShown()) return false;
    const Box hidden = Mask::around(picture);
    const auto isHidden = [&](const Object& part) {
        return hidden.contains(the<Screen>().toUnits(camera->toScreen(part.position2())));
    };
    return std::any_of(
        _fighters->playerRoots.begin(), _fighters->playerRoots.end(), [&](const auto& fighter) {
            return fighter && fighter->object().isShown() &&  // over the network he may have left
                   (isHidden(*fighter->tranHead) || isHidden(fighter->corpsDeAutreStick->object()) ||
                    isHidden(*fighter->tranLeftPied));
        });
}

const Registered<SeeThrough> registered("SeeThrough");

}  // namespace
