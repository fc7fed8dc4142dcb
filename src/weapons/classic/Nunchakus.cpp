#include "weapons/classic/Nunchakus.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<Nunchakus> registered("Nunchakus");
const OnlineWeapon<Nunchakus> online("NetworkNunchakus", {{"SetSkillActive", "RpcSkillActive"},
                                                          {"SetReadyEffectActive", "RpcSkillReady"},
                                                          {"SetSkillCD", "RpcSkillEnd"}});
}  // namespace

void Nunchakus::describe(Fields& f) {
    TintedWeapon::describe(f);
    f("_whip", _whip)("_whipSpeed", _whipSpeed);
    f("_objOtherNunchaku", _objOtherNunchaku)("_nomalSprites", _nomalSprites);
    f("_objChains", _objChains);
}

void Nunchakus::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    _chainAnchor = _objChains.at(0)->get<HingeJoint>()->connectedAnchor();
    for (const Ref<Object>& link : _objChains) putBeside(*link);
    putBeside(_objOtherNunchaku->object());
    for (Body* link : chain()) _curl.push_back({link->position() - object().position2(), link->rotation()});
}

void Nunchakus::ResetWeapon() {
    StaysLit::ResetWeapon();
    const Vec2 knot = object().toWorld(_chainAnchor) - _curl.at(0).place;
    auto pose = _curl.begin();
    for (Body* link : chain()) {
        link->teleport(knot + pose->place, pose->degrees);
        ++pose;
    }
}

std::vector<Body*> Nunchakus::chain() const {
    std::vector<Body*> links;
    for (const Ref<Object>& link : _objChains) links.push_back(link->get<Body>());
    links.push_back(_objOtherNunchaku.get());
    return links;
}

void Nunchakus::OnDisarm() {
    ClassicWeapon::OnDisarm();
    hangChain(*_playerRoot->tranHandLeft->get<Body>(), {});
}

void Nunchakus::enabled() {
    if (_playerRoot) hangChain(*_rigidbody, _chainAnchor);
}

void Nunchakus::hangChain(Body& on, Vec2 at) {
    HingeJoint& first = *_objChains.at(0)->get<HingeJoint>();
    first.setConnectedAnchor(at);
    first.setConnectedBody(&on);
}

void Nunchakus::OnSkillStep() {
    const Vec2 out = (_objOtherNunchaku->position() - object().position2()).normalized();
    const Vec2 round = out.rotated(isLeft() ? 90 : -90);
    if (dot(_objOtherNunchaku->velocity(), round) < _whipSpeed) _objOtherNunchaku->addForce(round * _whip);
}

void Nunchakus::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _nomalSprites->setEnabled(!active);
    object().get<BoxCollider>()->setEnabled(!active);
    object().get<CircleCollider>()->setEnabled(active);
    _rigidbody->setConstraints(active ? Freeze::rotation : Freeze::none);
    _wrist.setFree(active);  // or his arm would be as stiff
    if (active) object().get<Game::SolidWhenFree>()->yield();
}
