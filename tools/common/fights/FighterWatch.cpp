#include "common/fights/FighterWatch.h"

#include "engine/physics/Physics.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/fighter/brace.h"
#include "match/weapons/NewWeaponBase.h"

#include <algorithm>
#include <cmath>

namespace {
// Whoever is farther away has slipped through something.
constexpr float left = -30, right = 35, bottom = -40, top = 35;
constexpr float open = 0.05f, torn = 0.3f;         // units
constexpr int openAtMost = 10, stuckAtMost = 500;  // steps
constexpr float high = 30;                         // units
constexpr int highAtMost = 150;  // steps; whom a skill or a spring throws so high falls again
}  // namespace

FighterWatch::FighterWatch(const PlayerRoot& fighter, Findings& findings)
    : _fighter(fighter), _findings(findings) {
    for (HingeJoint* hinge : fighter.object().allBelow<HingeJoint>()) _hinges.push_back({hinge});
    for (Body* body : fighter.object().allBelow<Body>()) _bodies.emplace_back(body);
    lookForStates();
}

void FighterWatch::lookForStates() {
    constexpr const char* names[] = {"dizzy", "disarmed", "paralysed", "vanished", "shrunk", "big-headed"};
    const AbnormalState& states = *_fighter.object().get<AbnormalState>();
    for (size_t type = 0; type < std::size(names); ++type)
        if (states.isActive(static_cast<AbnormalType>(type))) complain(fmt::format("begins {}", names[type]));
    if (_fighter.playerDirection->IsDizzy()) complain("begins dizzy");
    if (Game::isBraced(_fighter)) complain("begins braced");
    if (_fighter.playerDirection->GetSpeed() <= 0) complain("begins unable to walk");
    // His own parts are still held by the set-up.
    for (const Ref<Body>& body : _bodies)
        if (!isPartOfFighter(body->object()) && body->constraints() == Freeze::rotation)
            complain(fmt::format("begins with a stiff {}", body->object().name()));
    for (const Ref<Collider>& part : _fighter.GetColliderList()) {
        if (!part->isEnabled()) complain("begins vanished");
        if (std::abs(part->object().localScale().y - 1) > 0.01f) complain("begins in another size");
    }
}

void FighterWatch::atGo() {
    if (_fighter.barre->Hp != 1) complain(fmt::format("has {:.2f} health at \"Go\"", _fighter.barre->Hp));
}

void FighterWatch::step(float seconds) {
    _seconds = seconds;
    lookAtPlaces();
    lookWhetherHeComesDown();
    // Who has vanished is held as he was, open or not.
    if (_fighter.tranHead->get<Collider>()->isEnabled()) lookAtHinges();
    if (seconds >= 0) lookWhetherStuck();
}

// What he throws may fly where it likes.
void FighterWatch::lookAtPlaces() {
    for (const Ref<Body>& body : _bodies)
        if (body && !std::isfinite(body->position().x + body->position().y + body->rotation()))
            complain(body->object().name() + " is nowhere");
    const Vec2 at = _fighter.corpsDeAutreStick->position();
    if (at.x < left || at.x > right || at.y < bottom || at.y > top)
        if (complain("has left the arena"))
            _findings.wrong.back() += fmt::format(" at {:.1f}, {:.1f}", at.x, at.y);
}

// A skill may carry him there for as long as it lasts.
void FighterWatch::lookWhetherHeComesDown() {
    const bool isHigh = _fighter.corpsDeAutreStick->position().y > high;
    const bool falls = the<Physics>().gravity() != Vec2();
    const auto isCarried = [this] {
        const auto* weapon = _fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
        return weapon && weapon->isUsingSkill();
    };
    _highSteps = isHigh && falls && !isCarried() ? _highSteps + 1 : 0;
    if (_highSteps > highAtMost) complain("doesn't come down");
}

void FighterWatch::lookAtHinges() {
    for (Hinge& hinge : _hinges) {
        if (!hinge.joint) continue;
        const float gap = hinge.joint->gap();
        _findings.widestGap = std::max(_findings.widestGap, gap);
        hinge.openSteps = gap > open ? hinge.openSteps + 1 : 0;
        if (gap <= torn && hinge.openSteps <= openAtMost) continue;
        const char* how = gap > torn ? "is torn open" : "stays open";
        _findings.aboutHinges +=
            complain(fmt::format("the hinge of {} {}", hinge.joint->object().name(), how));
    }
}

void FighterWatch::lookWhetherStuck() {
    const PlayerDirection& driver = *_fighter.playerDirection;
    const bool wants =
        driver.isComputer() && driver.computer().walks() && std::abs(driver.GetDirectionX()) > 0.5f;
    const Vec2 at = _fighter.corpsDeAutreStick->position();
    if (distance(at, _lastPlace) > 0.3f) {
        _lastPlace = at;
        _stuckSteps = 0;
    } else if (wants && ++_stuckSteps > stuckAtMost && complain("stuck"))
        _findings.wrong.back() += fmt::format(" at {:.1f}, {:.1f}", at.x, at.y);
}

bool FighterWatch::complain(const std::string& what) {
    if (std::find(_known.begin(), _known.end(), what) != _known.end()) return false;
    _known.push_back(what);
    const std::string when = _seconds < 0 ? "before \"Go\"" : fmt::format("{:.2f} s", _seconds);
    _findings.wrong.push_back(fmt::format("fighter {}: {} ({})", _fighter.playerIndex + 1, what, when));
    return true;
}
