#pragma once
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/weapons/WeaponDuel.h"

// The first fighter is steered with buttons from now on. Answers the one of his skill.
inline SkillButton& takeButtons(WeaponDuel& duel) {
    TwoHandUI& buttons = Object::make("buttons").add<TwoHandUI>();
    buttons.skillButton = &buttons.object().add<SkillButton>();
    buttons.jumpButton = &buttons.object().add<JumpButton>();
    TwoHandController& controller = TwoHandController::GetInstance();
    controller.twoHandUI = &buttons;
    controller.weapon = duel.weapons[1].get();
    duel.ring.fighter().playerDirection->setButtons(true);
    duel.weapons[1]->SetControllerType();
    return *buttons.skillButton;
}
