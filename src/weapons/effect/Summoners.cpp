// Weapons that do nothing but call something up. What that is, and all the rest, stands in their templates.
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

namespace {

class BladeWhirlwind : public SummoningWeapon {};
class JudgmentBoxing : public SummoningWeapon {};
class DemonicVoice : public SummoningWeapon {};
class RedAnnihilator : public SummoningWeapon {};
class MoonSword : public SummoningWeapon {};
class ChristmasBell : public SummoningWeapon {};

template <class Weapon> struct Summoner {
    Summoner(const char* name, const char* nameOnline, const char* summon, const char* ready,
             const char* end = "SetSkillCD")
        : local(name),
          online(nameOnline, {{"Summon", summon}, {"SetReadyEffectActive", ready}, {"SetSkillCD", end}}) {}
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
const Summoner<ChristmasBell> bell("ChristmasBell", "NetworkChristmasBell", "RpcUserSkill", "RpcSkillReady",
                                   "RpcSkillEnd");

}  // namespace

}  // namespace Game
