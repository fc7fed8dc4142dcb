#include "common/fights/Beginners.h"

#include "match/controls/Joystick.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

namespace {
constexpr int stepsToLearn = 3000;
}

void Beginners::add(PlayerRoot& fighter, bool isBeginner) {
    Fighter& added = _fighters.emplace_back();
    added.root = &fighter;
    if (!isBeginner) return;
    PlayerDirection& driver = *fighter.playerDirection;
    added.stick = fighter.object().get<ToolStick>();
    if (!added.stick) added.stick = &fighter.object().add<ToolStick>();
    driver.letSteer(*added.stick);
    added.mashes = !_masher && _dice.range(0, 2);
    if (added.mashes) _masher.emplace(fighter);
    else Masher::giveButtons(fighter, false);
}

void Beginners::step() {
    if (++_steps >= stepsToLearn) {
        if (_steps == stepsToLearn) learn();
        return;
    }
    for (Fighter& fighter : _fighters) {
        if (!fighter.root->object().isShown()) continue;  // he is out
        if (fighter.stick && --fighter.stepsToChange < 0) changeMind(fighter);
        if (fighter.mashes && fighter.stick->pushed == Vec2()) _masher->step();
        watchSkill(fighter);
    }
}

void Beginners::learn() {
    for (const Fighter& fighter : _fighters) {
        if (!fighter.stick) continue;
        Masher::giveButtons(*fighter.root, false);
        fighter.root->playerDirection->letComputerSteer(5);
    }
}

void Beginners::changeMind(Fighter& fighter) {
    const auto side = [this] { return static_cast<float>(_dice.range(-1, 2)); };
    const Vec2 way{side(), side()};
    fighter.stick->pushed = _dice.range(0, 4) == 0 ? Vec2() : way.normalized() * Joystick::full;
    fighter.stepsToChange = _dice.range(10, 400);
}

void Beginners::watchSkill(Fighter& fighter) {
    const auto* weapon = fighter.root->object().getBelow<Game::NewWeaponBase>(Hidden::include);
    const bool uses = weapon && weapon->isUsingSkill();
    if (uses && !fighter.usedSkill) fighter.stepsToTrouble = _dice.range(0, 2) ? _dice.range(0, 100) : -1;
    fighter.usedSkill = uses;
    if (fighter.stepsToTrouble >= 0 && --fighter.stepsToTrouble < 0) makeTrouble(fighter);
}

void Beginners::makeTrouble(Fighter& fighter) {
    const bool hisOwn = _dice.range(0, 3) > 0;
    const auto other = static_cast<size_t>(_dice.range(0, static_cast<int>(_fighters.size())));
    PlayerRoot& whose = hisOwn ? *fighter.root : *_fighters[other].root;
    const AbnormalType type = _dice.range(0, 2) ? AbnormalType::Disarm : AbnormalType::Dizzy;
    if (whose.object().isShown()) whose.object().get<AbnormalState>()->EnterAbnormalState(type, 2);
}
