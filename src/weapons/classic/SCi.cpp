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
    ClassicWeapon::describe(f);
    f("_hpLose", _hpLose)("_sciSprite", _sciSprite)("_objSaws", _objSaws)("_hat", _hat);
}

void SCi::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicWeapon::OnInit(manager, playerIndex);
    for (const Ref<AnchoredJoint>& saw : _objSaws) putBeside(saw->object());
    _objSaws.at(0)->setConnectedBody(_playerRoot->tranHandLeft->get<Body>());
    _objSaws.at(1)->setConnectedBody(_playerRoot->tranHandRight->get<Body>());
    const Vec3 onHead = _hat->localPosition();
    putBeside(*_hat);
    _hat->setParent(_playerRoot->tranHead);
    _hat->setLocalPosition(onHead);
    _hat->setLocalRotation({});
}

void SCi::OnSkillStart() {
    _playerRoot->barre->TakeDamage(_playerRoot->barre->Hp * _hpLose);
}

void SCi::SetSkillActive(bool active) {
    ClassicWeapon::SetSkillActive(active);
    _sciSprite->show(!active);
    object().get<Collider>()->setEnabled(!active);
    _rightJoint->setEnabled(!active);
    _hat->show(active);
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
