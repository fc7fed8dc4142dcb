#include "weapons/classic/Bouclier.h"

#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/LeavesHand.h"

namespace {
const Registered<Bouclier> registered("Bouclier");
const OnlineWeapon<Bouclier> online("NetworkBouclier",
                                    {{"SetSkillActive", "RpcTakeSkill"}, {"SetType", "RpcSetPower"}});
constexpr float caughtWithin = 1;  // units
constexpr float chargeDrag = 10000;
constexpr float spin = 900;  // degrees a second
}  // namespace

void Bouclier::describe(Fields& f) {
    OnlyStickWaits::describe(f);
    f("_chargeSteps", _chargeSteps)("_chargeSpeed", _chargeSpeed);
    f("_chargeSize", _chargeSize)("shotSpeed", shotSpeed)("backSpeed", backSpeed);
    f("_maxShotTime", _maxShotTime)("_maxCollsionCount", _maxCollsionCount)("_flyMaterial", _flyMaterial);
    f("_catchClip", _catchClip);
    f("_string", _string)("_axle", _axle)("_bubble", _bubble);
    f.operation("EnterBackState", &Bouclier::EnterBackState);
}

void Bouclier::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    _string->stretch(*_playerRoot->tranHandLeft, *_axle);
}

void Bouclier::ResetWeapon() {
    OnlyStickWaits::ResetWeapon();
    _keepsKind = true;
}

void Bouclier::OnDisarm() {
    ClassicWeapon::OnDisarm();
    stiffen(false);
}

void Bouclier::OnSkillStart() {
    _keepsKind = false;
    YoyoPower = _fireDir.normalized();
    _tempCollsionTime = _steps = 0;
    if (kind() == yoyo) _curTime = _maxShotTime;
}

void Bouclier::OnSkillStep() {
    ++_steps;
    if (kind() == charge) {
        stiffen(_steps <= _chargeSteps);
        if (!_isStiff) return;
        const Vec2 wanted = YoyoPower * _chargeSpeed;
        Game::drive(*_rigidbody, Game::insideArena(*_playerRoot, wanted));
    } else if (_steps == 1) {
        announce(&Bouclier::SetSkillInActiveState);
    } else if (_isBacking) {
        glideHome();
    }
}

// Nobody knows how long a throw takes, so the button only fills when the yo-yo is home.
void Bouclier::SetSkillInActiveState() {
    SetSkillCD(0);
    OnlyStickWaits::SetSkillInActiveState();
}

void Bouclier::stiffen(bool stiff) {
    if (!stiff && !_isStiff) return;
    _isStiff = stiff;
    for (Object* part : {&object(), _playerRoot->tranHandLeft.get(), _playerRoot->transLeftBras.get(),
                         _playerRoot->tranBodyUpper.get()}) {
        Body& body = *part->get<Body>();
        if (stiff) body.freeze(Freeze::rotation);
        else body.release(Freeze::rotation);
    }
}

void Bouclier::glideHome() {
    const Vec2 way = _dirPlayer->object().position2() - _rigidbody->position();
    _rigidbody->setVelocity(way * backSpeed);
    if (way.length() >= caughtWithin) return;
    EndSkill();
    coolDown(_stateCD);
}

void Bouclier::OnSkillTimeOver() {
    if (kind() == charge) return EndSkill();
    lastUntilEnded();  // however far he has run
    announce(&Bouclier::EnterBackState);
}

void Bouclier::collisionEnter(const Collision&) {
    if (!decides() || !_isUsingSkill || kind() == charge || _isBacking) return;
    if (++_tempCollsionTime == _maxCollsionCount) _curTime = 0;
}

void Bouclier::EnterBackState() {
    _isBacking = true;
    _rigidbody->setAngularVelocity(0);
    object().get<Collider>()->setTrigger(true);
}

void Bouclier::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    Collider& collider = *object().get<Collider>();
    const bool out = active && kind() == yoyo;
    const bool charges = active && kind() == charge;
    setSize(charges ? _chargeSize : 1);
    _rigidbody->setDrag(charges ? chargeDrag : 0);
    _bubble->show(charges);
    _string->object().show(out);
    Game::LeavesHand& disc = *object().get<Game::LeavesHand>();
    out ? disc.letGo() : disc.takeBack();
    collider.setSurface(out ? _flyMaterial : SurfaceMaterial{.friction = 0});
    if (_isBacking) PlaySound(_catchClip);
    _isBacking = false;
    if (!out) return;
    _rigidbody->setVelocity(_fireDir.normalized() * shotSpeed);
    _rigidbody->setAngularVelocity(isLeft() ? spin : -spin);
}
