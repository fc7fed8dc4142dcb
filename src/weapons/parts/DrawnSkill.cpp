#include "weapons/parts/DrawnSkill.h"

namespace Game {

void DrawnSkill::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_signs", _signs);
    f.operation("SetType", &DrawnSkill::SetType);
}

void DrawnSkill::OnSkillReady() {
    TimedSkill::OnSkillReady();
    announce(&DrawnSkill::SetType, drawn(nextKind()));
}

int DrawnSkill::drawKind() const {
    return the<Random>().range(0, static_cast<int>(_signs.size()));
}

void DrawnSkill::SetType(int kind) {
    if (kind < 0 || kind >= std::ssize(_signs)) return;
    _kind = kind;
    _signs.at(static_cast<size_t>(kind))->show();
}

void DrawnSkill::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    if (!keepsSign()) hideSigns();
}

void DrawnSkill::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active) hideSigns();
}

void DrawnSkill::hideSigns() {
    for (const Ref<Object>& sign : _signs) sign->hide();
}

}  // namespace Game
