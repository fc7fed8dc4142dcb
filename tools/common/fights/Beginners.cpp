#include "common/fights/Beginners.h"

#include "common/fights/StickWatch.h"
#include "match/controls/Joystick.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

#include <cmath>

namespace {

constexpr int stepsToLearn = 3000;
constexpr Vec2 up(0, 1), down(0, -1);

Game::NewWeaponBase* weaponOf(const PlayerRoot& fighter) {
    return fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
}

}  // namespace

void Beginners::add(PlayerRoot& fighter, bool isBeginner) {
    Fighter& added = _fighters.emplace_back();
    added.root = &fighter;
    if (isBeginner && weaponOf(fighter)) seat(added);  // the class of a new one may be missing
}

// Who has learnt in the last round has forgotten it.
void Beginners::seat(Fighter& fighter) {
    PlayerRoot& root = *fighter.root;
    PlayerDirection& driver = *root.playerDirection;
    auto& stick = dynamic_cast<Joystick&>(const_cast<IJoystick&>(*driver.stick()));
    if (driver.isComputer()) driver.letSteer(stick);
    Game::NewWeaponBase& weapon = *weaponOf(root);
    weapon.SetControllerType();

    const bool hasButtons = driver.usesButtons();
    const int what = _dice.range(0, Hands::kinds);
    fighter.hands = Hands::make(static_cast<Hands::On>(what), stick, _dice.next());
    ++_handling.played[hasButtons ? Handling::withButtons : static_cast<Handling::Player>(what)];
    if (hasButtons) fighter.presses.emplace(root, weapon);
    auto* watch = root.object().get<StickWatch>();
    if (!watch) watch = &root.object().add<StickWatch>();
    if (hasButtons) watch->rest();
    else watch->watch(root, *fighter.hands, _handling);
}

void Beginners::picture() {
    for (Fighter& fighter : _fighters)
        if (fighter.hands && fighter.root->object().isShown()) play(fighter);
}

void Beginners::step() {
    if (++_steps == stepsToLearn) learn();
    if (_steps >= stepsToLearn) return;
    for (Fighter& fighter : _fighters)
        if (fighter.root->object().isShown()) watchSkill(fighter);
}

void Beginners::letGo() {
    for (Fighter& fighter : _fighters) {
        if (!fighter.hands) continue;
        fighter.hands->drop();
        fighter.root->object().get<StickWatch>()->rest();
        fighter.hands.reset();
    }
}

void Beginners::learn() {
    for (const Fighter& fighter : _fighters)
        if (fighter.hands) fighter.root->playerDirection->letComputerSteer(5);
    for (const Fighter& fighter : _fighters)
        if (fighter.hands) weaponOf(*fighter.root)->SetControllerType();
    letGo();
}

void Beginners::play(Fighter& fighter) {
    if (fighter.presses) fighter.presses->picture(_handling);
    if (fighter.hands->isIdle()) decide(fighter);
    if (fighter.hands->picture() == "skill") fighter.presses->pressed();
}

Vec2 Beginners::towardsEnemy(const Fighter& fighter) {
    const auto placeOf = [](const Fighter& f) { return f.root->tranBodyUpper->position2(); };
    const Fighter* nearest = nullptr;
    for (const Fighter& other : _fighters) {
        if (&other == &fighter || !other.root->object().isShown()) continue;
        if (!nearest ||
            distance(placeOf(other), placeOf(fighter)) < distance(placeOf(*nearest), placeOf(fighter)))
            nearest = &other;
    }
    return nearest ? (placeOf(*nearest) - placeOf(fighter)).normalized() : up;
}

void Beginners::decide(Fighter& fighter) {
    const bool hasButtons = fighter.presses.has_value();
    const auto seconds = [this](float least, float most) { return _dice.range(least, most); };
    const auto add = [&](Vec2 way, float time, const char* button = nullptr) {
        fighter.hands->plan(way, time, button);
    };
    const auto looksAway = [&] { return _dice.range(0, 12) == 0 ? seconds(1.6f, 8) : seconds(0.2f, 1.6f); };
    // Where he has his buttons, he presses one while the aim still changes.
    const auto use = [&](Vec2 way, float time) {
        add(way, time, hasButtons ? "skill" : nullptr);
        if (!hasButtons) add({}, seconds(0.1f, 0.4f));
    };

    const Vec2 enemy = _dice.range(0, 5) ? towardsEnemy(fighter) : up.rotated(seconds(0, 360));
    const Vec2 side(enemy.x < 0 ? -1.0f : 1.0f, 0);
    int chance = _dice.range(0, 100);
    const auto is = [&chance](int percent) { return (chance -= percent) < 0; };
    if (is(28)) add(side, looksAway());
    else if (is(22)) use(enemy, seconds(0.04f, 0.13f));
    else if (is(12)) {
        const float time = seconds(0.2f, 0.7f);
        use(up.rotated(45 * static_cast<float>(_dice.range(0, 8))), time);
    } else if (is(12)) hasButtons ? add(side, seconds(0.2f, 0.6f), "jump") : add(up, seconds(0.65f, 0.9f));
    else if (is(8)) {
        add(side, seconds(0.15f, 0.3f));
        add(-side, seconds(0.2f, 0.8f));
    } else if (is(5)) {
        for (int taps = _dice.range(4, 12); taps > 0; --taps) use(enemy, seconds(0.04f, 0.13f));
    } else if (is(4)) {
        const float turn = _dice.range(0, 2) ? 22.5f : -22.5f;
        for (int i = 0, ways = _dice.range(4, 9); i < ways; ++i)
            add(side.rotated(turn * static_cast<float>(i)), 0.06f);
    } else if (is(4)) hasButtons ? add({}, seconds(0.2f, 0.6f), "shield") : add(down, seconds(0.65f, 0.9f));
    else add({}, looksAway());
}

void Beginners::watchSkill(Fighter& fighter) {
    const Game::NewWeaponBase* weapon = weaponOf(*fighter.root);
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
