#include "engine/widgets/Control.h"

#include "engine/assets/Style.h"
#include "engine/sound/Sounds.h"
#include "engine/widgets/Canvases.h"

namespace engine {

void Control::disabled() {
    _fingers = 0;
}

void Control::adjust(View& view) const {
    view.usable &= interactable;
    view.control = true;
    view.pressed = isPressed();
}

void Control::adjustChildren(View& view) const {
    const Style& style = the<Style>();
    if (view.isHeld()) view.shift.y -= style.number("controls.sink");
    if (view.isOff()) view.alpha *= style.number("controls.off_alpha", 1);
}

void Control::touchDown(const Touch&) {
    ++_fingers;
    _over = true;
}

void Control::touchUp(const Touch&) {
    _kept = _fingers > 0;
    if (_kept) --_fingers;
}

void Control::sound(const std::string& name) {
    the<Sounds>().play(resources().get<Sound>(the<Style>()["controls." + name].asText()));
}

bool Control::isUsable() const {
    return Canvases::viewOf(object()).usable;
}

}  // namespace engine
