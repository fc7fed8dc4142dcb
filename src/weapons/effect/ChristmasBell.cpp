#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/effect/Keepsakes.h"
#include "weapons/parts/AreaHit.h"
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

namespace {

// The tea trolley. It runs over what he holds, too.
class SantaClaus : public AreaHit {
    PlayerRoot* victimOf(const Object& part) const override {
        return part.hasTag("arme") ? fighterOf(part) : AreaHit::victimOf(part);
    }
};

// Calls the tea trolley. Whom that runs over is left with a cup in his hand.
class ChristmasBell : public SummoningWeapon {
public:
    void describe(Fields& f) override {
        SummoningWeapon::describe(f);
        f("_cup", _cups.original);
    }
    void OnInit(GamingPlayerManager* manager, int playerIndex) override {
        SummoningWeapon::OnInit(manager, playerIndex);
        for (const Ref<Object>& trolley : _objSkills)
            if (AreaHit* bumper = trolley->getBelow<AreaHit>(Hidden::include))
                bumper->hit.add(this, &ChristmasBell::serve);
    }
    // The ribbon of a ride that the round has cut short stays on.
    void ResetWeapon() override {
        const bool hadRibbon = _skillEffect->ownFlag();
        SummoningWeapon::ResetWeapon();
        _skillEffect->show(hadRibbon);
    }

protected:
    void undoSkill() override { _cups.takeBack(); }

private:
    void serve(PlayerRoot& guest) { _cups.give(*guest.tranHandRight); }

    Keepsakes _cups;
};

const Registered<ChristmasBell> registered("ChristmasBell");
const Registered<SantaClaus> trolley("SantaClaus");
const OnlineWeapon<ChristmasBell> online("NetworkChristmasBell", {{"Summon", "RpcUserSkill"},
                                                                  {"SetReadyEffectActive", "RpcSkillReady"},
                                                                  {"SetSkillCD", "RpcSkillEnd"}});

}  // namespace

}  // namespace Game
