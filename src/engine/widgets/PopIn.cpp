#include "engine/widgets/PopIn.h"

#include "engine/assets/Style.h"
#include "engine/time/Tween.h"
#include "engine/widgets/WidgetCanvas.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<PopIn> registered("PopIn");
}

void PopIn::enabled() {
    std::erase_if(_pieces, [](const Piece& p) { return !p.object; });
    float delay = 0;
    for (Object* child : object().children()) {
        auto piece =
            std::find_if(_pieces.begin(), _pieces.end(), [&](const Piece& p) { return p.object == child; });
        if (piece == _pieces.end()) piece = _pieces.insert(piece, {child, child->localScale(), nullptr});
        if (!child->ownFlag()) continue;
        pop(*piece, delay);
        delay += the<Style>().number("motion.pop_apart");
    }
}

Vec3 PopIn::finalScale(const Object& piece) {
    if (const PopIn* popIn = piece.parent() ? piece.parent()->get<PopIn>() : nullptr)
        for (const Piece& p : popIn->_pieces)
            if (p.object == &piece && p.tween) return p.scale;
    return piece.localScale();
}

void PopIn::pop(Piece& piece, float delay) {
    Object& object = *piece.object;
    CanvasGroup* group = object.get<CanvasGroup>();
    if (!group) group = &object.add<CanvasGroup>();
    const float small = the<Style>().number("motion.pop_from", 1);
    const auto show = [&object, group, small, scale = piece.scale](float part) {
        object.setLocalScale(scale * mix(small, 1.0f, part));
        group->alpha = std::min(1.0f, part * 2);
    };
    kill(piece.tween);
    show(0);
    piece.tween = &tween(object, the<Style>().number("motion.pop_time"), [show] { return show; })
                       .delay(delay)
                       .unscaled();
}

}  // namespace engine
