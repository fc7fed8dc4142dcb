#include "weapons/transforming/Donut.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/setSolid.h"
#include "weapons/transforming/WeaponStand.h"

namespace Game {

namespace {
const Registered<Donut> registered("Donut");
const OnlineWeapon<Donut> online("NetworkDonut", {{"SetType", "RpcSetEffectActive"}});
class DonutBlueSkillTrigger : public StandAreaTrigger {};
const Registered<DonutBlueSkillTrigger> registeredSyrup("DonutBlueSkillTrigger");
constexpr int rest = 5;  // steps after a blow
}  // namespace

void Donut::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_skills", _skills)("_skillSpeed", _skillSpeed)("_percentageDamage", _percentageDamage);
    f("_picture", _picture);
}

void Donut::OnInit(GamingPlayerManager* manager, int playerIndex) {
    DrawnSkill::OnInit(manager, playerIndex);
    // He is the donut: it is drawn as he is, and blows against it are his.
    for (const Ref<Body>& donut : _skills) putBeside(donut->object());
}

void Donut::OnSkillStart() {
    rolling().teleport(_playerRoot->corpsDeAutreStick->position(), 0);
    _ride.begin(*_playerRoot, rolling(), _stateTime + 1);
    _playerRoot->barre->SetPercentageDamage(kind() == redSkill ? _percentageDamage : 1);
    _health = _playerRoot->barre->Hp;
}

// It rolls at full speed however far the stick is pushed, and stands still when that is let go.
void Donut::OnSkillStep() {
    Body& donut = rolling();
    const float speed = _skillSpeed.at(static_cast<size_t>(kind()));
    const Vec2 wanted = insideArena(*_playerRoot, donut, _direction.normalized() * speed);
    donut.setVelocity(wanted);
    donut.setAngularVelocity(-wanted.x / donut.object().get<CircleCollider>()->radius() * radiansToDegrees);
    _ride.follow();
    if (kind() != blackSkill) restAfterBlow();
}

// It bounces, and a weapon that only lies in its way would strike it in every other step.
void Donut::restAfterBlow() {
    const float now = _playerRoot->barre->Hp;
    _rest = now < std::exchange(_health, now) ? rest : std::max(0, _rest - 1);
    rolling().object().setTag(_rest > 0 ? "Untagged" : "pointfaible");
}

void Donut::OnSkillTimeOver() {
    _ride.end();
    _playerRoot->barre->SetPercentageDamage(1);
    EndSkill();
}

void Donut::GameEndResetWeapon() {
    if (_isUsingSkill) OnSkillTimeOver();
}

void Donut::undoSkill() {
    _ride.end();
    _playerRoot->barre->SetPercentageDamage(1);
}

void Donut::SetSkillActive(bool active) {
    DrawnSkill::SetSkillActive(active);
    for (size_t i = 0; i < _skills.size(); ++i) {
        _skills[i]->object().setLocalScale({isLeft() ? -1.0f : 1.0f, 1, 1});  // he looks ahead
        _skills[i]->object().show(active && static_cast<size_t>(kind()) == i);
    }
    _picture->show(!active);
    setSolid(object(), !active);
}

}  // namespace Game
