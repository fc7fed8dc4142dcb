#include "weapons/effect/DuelDisk.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/EntryHit.h"
#include "weapons/parts/Follower.h"

namespace Game {

namespace {

// The stove. Whatever else gets onto it makes it rest too, be it a weapon or a wall.
class DuelMagicCircle : public EntryHit {
public:
    void triggerEnter(Collider& other) override {
        EntryHit::triggerEnter(other);
        beginsRest();
    }
};

const Registered<DuelDisk> registered("DuelDisk");
const Registered<DuelMagicCircle> stove("DuelMagicCircle");
const Registered<DuelHealing> healing("DuelHealing");
const Registered<DuelDestroyRound> round("DuelDestroyRound");
const OnlineWeapon<DuelDisk> online("NetworkDuelDisk",
                                    {{"Summon", "RpcUseSkill"}, {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void DuelDisk::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_spriteCards", _spriteCards)("_skillAudio", _skillAudio)("_spriteCard", _spriteCard);
    f.operation("SetType", &DuelDisk::SetType);
}

void DuelDisk::OnInit(GamingPlayerManager* manager, int playerIndex) {
    SummoningWeapon::OnInit(manager, playerIndex);
    putBeside(*_readyEffect);  // the card
    _readyEffect->setRotation({});
    _readyEffect->get<Follower>()->target = _playerRoot->tranHead;
    DrawCard();
}

// Of five cards, one heals.
void DuelDisk::DrawCard() {
    if (decides()) announce(&DuelDisk::SetType, drawn((the<Random>().range(0, 5) + 1) / 2));
}

void DuelDisk::SetType(int index) {
    if (index < 0 || index >= std::ssize(_spriteCards)) return;
    _duelCardType = static_cast<DuelCardType>(index);
    _spriteCard->picture = _spriteCards.at(static_cast<size_t>(index));
}

void DuelDisk::OnSkillStart() {
    SummoningWeapon::OnSkillStart();
    DrawCard();
}

void DuelDisk::Summon(Vec2 place, Vec2 aim, int chance) {
    if (chance < 0 || chance >= std::ssize(_objSkills)) return;
    const auto dish = static_cast<size_t>(chance);
    const bool flies = chance == static_cast<int>(DuelCardType::Round);
    for (DuelDestroyRound* flight : _objSkills.at(dish)->allBelow<DuelDestroyRound>(Hidden::include))
        flight->object().show();  // it hid itself when it hit
    if (chance == static_cast<int>(DuelCardType::MagicCircle)) place = _playerRoot->tranHead->position2();
    bringUp(*_objSkills.at(dish), place, flies ? aim : Vec2(1, 0), chance);
    PlaySound(_skillAudio.at(dish));
}

void DuelHealing::step() {
    const PlayerRoot* fighter = fighterOf(*object().get<Follower>()->target);
    if (fighter && fighter->object().isShown() && fighter->barre->Hp < 1)
        fighter->barre->TakeHealing(_healing);
}

void DuelDestroyRound::triggerEnter(Collider& other) {
    if (!other.isTrigger()) _hide = true;
}

// Not at once, so that it hurts first.
void DuelDestroyRound::step() {
    if (!_hide) return;
    _destroyEffect.showAt(object().position2());
    object().hide();
}

}  // namespace Game
