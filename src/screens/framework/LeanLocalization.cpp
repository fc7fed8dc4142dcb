#include "screens/framework/LeanLocalization.h"

#include "engine/store/Language.h"
#include "engine/widgets/Rect.h"

namespace {
const Registered<LeanLocalizationPosition> position("LeanLocalizationPosition");
const Registered<LeanLocalizationSize> size("LeanLocalizationSize");
}  // namespace

void LeanLocalization::describe(Fields& f) {
    f("chinese", chinese)("english", english)("traditional", traditional)("japanese", japanese);
}

void LeanLocalization::created() {
    the<Language>().changed.add(this, &LeanLocalization::follow);
    follow();
}

void LeanLocalization::follow() {
    const std::string& language = the<Language>().current();
    if (language == "English") apply(english);
    else if (language == "Traditional") apply(traditional);
    else apply(language == "Japanese" ? japanese : chinese);
}

void LeanLocalizationPosition::apply(Vec2 place) {
    object().get<Rect>()->setAnchored(place);
}

void LeanLocalizationSize::apply(Vec2 size) {
    object().get<Rect>()->setSize(size);
}
