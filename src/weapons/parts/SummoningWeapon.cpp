#include "weapons/parts/SummoningWeapon.h"

#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/Volley.h"
#include "weapons/parts/pointAlong.h"

namespace Game {

namespace {

constexpr int manyChances = 1 << 20;

}  // namespace

void SummoningWeapon::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objSkills", _objSkills)("_place", _place)("_facing", _facing);
    f.operation("Summon", &SummoningWeapon::Summon);
}

void SummoningWeapon::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (const Ref<Object>& summoned : _objSkills) {
        putInScene(*summoned);
        LeavesWith::tie(*summoned, _playerRoot->object());
        for (Follower* follower : summoned->allBelow<Follower>(Hidden::include))
            follower->target = _playerRoot->tranBodyUpper;
        for (Volley* volley : summoned->allBelow<Volley>(Hidden::include)) volley->fill();
    }
}

Vec2 SummoningWeapon::placeOfSummoned() const {
    if (_place == SummonPlace::hand) return object().position2();
    if (_place == SummonPlace::fist) return _dirPlayer->object().position2();
    return _playerRoot->tranBodyUpper->position2();
}

void SummoningWeapon::OnSkillStart() {
    announce(&SummoningWeapon::Summon, placeOfSummoned(), _fireDir.normalized(), chance());
}

int SummoningWeapon::chance() const {
    return the<Random>().range(0, manyChances);
}

void SummoningWeapon::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (active) return;
    for (const Ref<Object>& summoned : _objSkills) summoned->hide();
}

void SummoningWeapon::Summon(Vec2 place, Vec2 aim, int chance) {
    if (_objSkills.empty()) return;
    bringUp(*_objSkills[0], place, aim, chance);
    if (_second && _objSkills.size() > 1) bringUp(*_objSkills[1], _second->position2(), aim, chance);
}

void SummoningWeapon::bringUp(Object& summoned, Vec2 place, Vec2 aim, int chance) {
    const float side = aim.x < 0 ? -1.0f : 1.0f;
    summoned.hide();  // it begins anew
    summoned.setPosition(place);
    summoned.setRotation({});
    summoned.setLocalScale({1, 1, 1});
    if (_facing == SummonFacing::side) summoned.setLocalScale({side, 1, 1});
    if (_facing == SummonFacing::along) pointAlong(summoned, aim);
    for (Volley* volley : summoned.allBelow<Volley>(Hidden::include)) volley->seed(chance);
    summoned.show();
}

}  // namespace Game
