#include "weapons/classic/SCi.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<SCi> registered("SCi");
const OnlineWeapon<SCi> online("NetworkCircularSaw", {{"SetSkillActive", "RpcSkillActive"},
                                                      {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void SCi::describe(Fields& f) {
    OnlyStickWaits::describe(f);
    f("_hpLose", _hpLose)("_sciSprite", _sciSprite)("_objSaws", _objSaws)("_hat", _hat)("_hatArm", _hatArm);
    f("_skillSprite", _skillSprite)("_headSawRightPosition", _headSawRightPosition)("_handForce", _handForce);
}

void SCi::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    for (const Ref<AnchoredJoint>& saw : _objSaws) putBeside(saw->object());
    _objSaws.at(0)->setConnectedBody(_playerRoot->tranHandLeft->get<Body>());
    _objSaws.at(1)->setConnectedBody(_playerRoot->tranHandRight->get<Body>());
    putBeside(_hat->object());
    _hat->setConnectedBody(_playerRoot->headRigibody.get());
    _hatArm->stretch(*_playerRoot->tranHead, _hat->object());
}

void SCi::step() {
    OnlyStickWaits::step();
    if (decides() && _dirPlayer)
        _playerRoot->tranHandRight->get<Body>()->addForce(_direction.normalized() * _handForce);
}

void SCi::undoSkill() {
    if (std::exchange(_hasSaws, false)) _playerRoot->SetTempHeadSprite(nullptr);
}

void SCi::Turn(bool left) {
    ClassicWeapon::Turn(left);
    for (const Ref<AnchoredJoint>& saw : _objSaws) saw->object().setLocalScale({1, left ? -1.0f : 1.0f, 1});
    placeHat();
}

void SCi::placeHat() {
    Object& hat = _hat->object();
    hat.hide();
    if (!_hasSaws) return;
    const Vec2 place(isLeft() ? -_headSawRightPosition.x : _headSawRightPosition.x, _headSawRightPosition.y);
    _hat->setConnectedAnchor(place);
    hat.setPosition(_playerRoot->tranHead->toWorld(place));
    hat.show();
    hat.get<Game::SolidWhenFree>()->pass();
}

void SCi::OnSkillStart() {
    _playerRoot->barre->TakeDamage(_playerRoot->barre->Hp * _hpLose);
}

void SCi::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _sciSprite->show(!active);
    object().get<Collider>()->setEnabled(!active);
    _rightJoint->setEnabled(!active);
    if (active) _playerRoot->SetTempHeadSprite(_skillSprite);
    else undoSkill();
    _hasSaws = active;
    placeHat();
    for (const Ref<AnchoredJoint>& saw : _objSaws) {
        const Body* hand = saw->connectedBody();
        if (active && hand) {
            saw->object().setPosition(hand->object().position());
            saw->object().setDegrees(hand->object().degrees() - 90);
        }
        saw->object().show(active);
        if (active) saw->object().get<Game::SolidWhenFree>()->pass();
    }
}
