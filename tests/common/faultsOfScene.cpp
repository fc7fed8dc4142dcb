#include "common/faultsOfScene.h"

#include "engine/assets/Style.h"
#include "engine/object/World.h"
#include "engine/prelude.h"
#include "engine/store/Language.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/Layout.h"
#include "engine/widgets/Text.h"

namespace {

using Faults = std::set<std::string>;

std::string pathOf(const Object& o) {
    return (o.parent() ? pathOf(*o.parent()) + "/" : "") + o.name();
}

void findCutTexts(const Object& root, Faults& faults) {
    for (const Text* text : root.allBelow<Text>())
        if (!text->fits())
            faults.insert(fmt::format("{} in {}: {}", pathOf(text->object()), the<Language>().current(),
                                      text->shown()));
}

void findTinyButtons(const Object& root, Faults& faults) {
    constexpr float hair = 0.5f;
    for (const Control* control : root.allBelow<Control>()) {
        const Object& button = control->object();
        const Box box = Rect::boxOf(button);
        const Vec2 size = button.toWorld(box.max) - button.toWorld(box.min);
        if (std::min(std::abs(size.x), std::abs(size.y)) < the<Style>().number("space.touch_min") - hair)
            faults.insert(fmt::format("{}: {} x {}", pathOf(button), std::abs(size.x), std::abs(size.y)));
    }
}

}  // namespace

Faults faultsOfScene() {
    Faults faults;
    const std::string own = the<Language>().current();
    for (const std::string& language : the<Language>().all()) {
        the<Language>().set(language);
        for (const Object* root : the<World>().roots()) {
            layOut(*root, false);
            findCutTexts(*root, faults);
            findTinyButtons(*root, faults);
        }
    }
    the<Language>().set(own);
    return faults;
}
