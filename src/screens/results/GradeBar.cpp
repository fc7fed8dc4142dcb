#include "screens/results/GradeBar.h"

#include "engine/time/Tween.h"
#include "profile/progression/PlayerGradeManager.h"

namespace {

const Registered<GradeBar> registered("GradeBar");
constexpr float fillTime = 0.7f, flipTime = 0.12f;  // seconds

// Like the flap of a counter. Its words are then newcomers, which the easel sets instead of this frame.
void flip(Text& text) {
    text.object().setLocalScale({1, 0, 1});
    scaleTo(text.object(), 1, flipTime).unscaled();
}

}  // namespace

GradeBar::Standing GradeBar::Standing::now() {
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    return {grade.Level(), grade.Exp(), grade.IsMax() ? 0 : grade.upradeExp()};
}

float GradeBar::Standing::part() const {
    return needed > 0 ? static_cast<float>(experience) / static_cast<float>(needed) : 1;
}

void GradeBar::describe(Fields& f) {
    f("_grade", _grade)("_experience", _experience)("_fill", _fill)("_gained", _gained);
}

void GradeBar::tell(const Standing& standing) {
    _grade->setKey("Label/Grade", standing.grade);
    _experience->set(standing.needed > 0 ? fmt::format("{} / {}", standing.experience, standing.needed) : "");
}

void GradeBar::show(const Standing& standing) {
    kill(_filling.get());
    tell(standing);
    _fill->fill = _gained->fill = standing.part();
}

Tween& GradeBar::growTo(float part) {
    return tweenValue(*_fill, _fill->fill, part, fillTime);
}

void GradeBar::fill(const Standing& from, const Standing& to, float delay) {
    show(from);
    Sequence& filling = sequence(*this);
    filling.pause(delay);
    if (to.grade > from.grade) {
        filling.call([this] { _gained->fill = 1; }).append(growTo(1)).call([this] { _fill->fill = 0; });
    }
    filling
        .call([this, from, to] {
            tell(to);
            if (to.grade != from.grade) flip(*_grade);
            if (to.grade != from.grade || to.experience != from.experience) flip(*_experience);
            _gained->fill = to.part();
        })
        .append(growTo(to.part()));
    filling.unscaled();
    _filling = &filling;
}
