// Weapons that do nothing but call something up. What that is, and all the rest, stands in their templates.
#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

namespace {

class BladeWhirlwind : public SummoningWeapon {};
class RedAnnihilator : public SummoningWeapon {};
class MoonSword : public SummoningWeapon {};
class DemonicVoice : public SummoningWeapon {};

// The train's: each part of a shielded fighter that gets into it sounds.
class ShieldSound : public Component {
public:
    void describe(Fields& f) override { f("_clip", _clip); }
    void triggerEnter(Collider& other) override {
        if (isBodyPart(other.object()) && !struckFighter(other.object()))
            the<Sounds>().play(_clip, other.object().position2());
    }

private:
    const Sound* _clip = nullptr;
};
const Registered<ShieldSound> shieldSound("ShieldSound");

class JudgmentBoxing : public SummoningWeapon {
    // Straight up and straight down count as left.
    void Summon(Vec2 place, Vec2 aim, int chance) override {
        SummoningWeapon::Summon(place, {aim.x > 0 ? 1.0f : -1.0f, 0}, chance);
    }
};

template <class Weapon> struct Summoner {
    Summoner(const char* name, const char* nameOnline, const char* summon, const char* ready)
        : local(name), online(nameOnline, {{"Summon", summon}, {"SetReadyEffectActive", ready}}) {}
    Registered<Weapon> local;
    OnlineWeapon<Weapon> online;
};

const Summoner<BladeWhirlwind> pencils("BladeWhirlwind", "NetworkBladeWhirlwind", "RPCSkillActive",
                                       "RPCReadySkillActive");
const Summoner<JudgmentBoxing> mitts("JudgmentBoxing", "NetworkJudgmentBoxing", "RPCSkillActive",
                                     "RPCReadySkillActive");
const Summoner<DemonicVoice> accordion("DemonicVoice", "NetworkDemonicVoice", "RPCSkillActive",
                                       "RPCReadyEffectActive");
const Summoner<RedAnnihilator> train("RedAnnihilator", "Game.NetworkRedAnnihilator", "RpcUseSkill",
                                     "RpcSkillReady");
const Summoner<MoonSword> bananas("MoonSword", "Game.NetworkMoonSword", "RpcTakeSkill", "RpcSkillReady");

}  // namespace

}  // namespace Game
