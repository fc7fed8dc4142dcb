#include "weapons/classic/ClimateStick.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/pointAlong.h"

namespace {
const Registered<ClimateStick> registered("ClimateStick");
const OnlineWeapon<ClimateStick> online("NetworkClimateStick", {{"SetSkillActive", "SkillBegin"},
                                                                {"SetType", "ResetSkill"},
                                                                {"SetSkillCD", "SkillEnd"}});
}  // namespace

void ClimateStick::describe(Fields& f) {
    ClassicWeapon::describe(f);
    f("_objBubble", _objBubble)("_objWind", _objWind)("_skillAudios", _skillAudios);
    f("_objLight", _objLight);
    f.operation("PlaceWeather", &ClimateStick::PlaceWeather);
}

void ClimateStick::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    for (Object* weather : {_objWind.get(), _objLight.get()}) {
        putInScene(*weather);
        Game::LeavesWith::tie(*weather, _playerRoot->object());
    }
}

// Weather that the new round cuts short still takes its time, and the whole rest after it.
void ClimateStick::ResetWeapon() {
    const double now = the<Clock>().seconds();
    if (_isUsingSkill) _readyAt = now + _curTime + _waitTime;
    ClassicWeapon::ResetWeapon();
    if (_readyAt > now) coolDown(std::max(firstWait(), static_cast<float>(_readyAt - now)));
}

void ClimateStick::OnSkillStart() {
    if (kind() != bubbles) announce(&ClimateStick::PlaceWeather, object().position2(), _fireDir);
}

void ClimateStick::PlaceWeather(Vec2 from, Vec2 way) {
    Object& weather = kind() == wind ? *_objWind : *_objLight;
    weather.setPosition(from);
    kind() == wind ? Game::pointAlong(weather, way)
                   : weather.pointRight(way);  // clouds hang upright below it
    weather.show();
}

void ClimateStick::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _objBubble->show(active && kind() == bubbles);
    if (active) return PlaySound(_skillAudios.at(static_cast<size_t>(kind())));
    _objWind->hide();
    _objLight->hide();
}
