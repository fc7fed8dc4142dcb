#include "weapons/classic/ClimateStick.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"

#include <algorithm>

namespace {
const Registered<ClimateStick> registered("ClimateStick");
const OnlineWeapon<ClimateStick> online("NetworkClimateStick", {{"SetSkillActive", "SkillBegin"},
                                                                {"SetType", "ResetSkill"},
                                                                {"SetSkillCD", "SkillEnd"}});
constexpr float farthest = 30, beforeWall = 0.5f;  // units
}  // namespace

void ClimateStick::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_objBubble", _objBubble)("_objWind", _objWind)("_skillAudios", _skillAudios);
    f("_climateLight", _climateLight)("_lights", _lights)("_between", _between)("_apart", _apart)("_first",
                                                                                                  _first);
    f.operation("PlaceWind", &ClimateStick::PlaceWind);
}

void ClimateStick::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    putBeside(*_objWind);
}

void ClimateStick::OnSkillStart() {
    _fallen = 0;
    _strikes.restart();
    _along = _fireDir.x < 0 ? -1.0f : 1.0f;
    _from = object().position2();
    const RayHit wall = the<Physics>().ray(_from, {_along, 0}, farthest, the<Layers>().mask("map"));
    _reach = wall ? std::max(0.0f, wall.distance - beforeWall) : farthest;
    if (kind() == wind) announce(&ClimateStick::PlaceWind, object().position2(), _fireDir);
}

void ClimateStick::PlaceWind(Vec2 from, Vec2 way) {
    _objWind->setPosition(from);
    _objWind->pointRight(way);
    _objWind->show();
}

void ClimateStick::OnSkillStep() {
    if (kind() == lightning && _fallen < _lights && _strikes.due(_between)) strike();
}

void ClimateStick::strike() {
    const float away = std::min(_reach, _first + _apart * static_cast<float>(_fallen++));
    if (Game::DelayedStrike* light = _climateLights.TryGetBulletByPool(*this, _climateLight.get()))
        light->OnFire(Game::groundBelow(_from + Vec2(_along * away, 0)));
}

void ClimateStick::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _objBubble->show(active && kind() == bubbles);
    if (active) PlaySound(_skillAudios.at(static_cast<size_t>(kind())));
    else _objWind->hide();
}
