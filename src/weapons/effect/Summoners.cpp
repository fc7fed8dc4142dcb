// Weapons that do nothing but call something up. What that is, and all the rest, stands in their templates.
#include "match/weapons/SummoningWeapon.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {

class BladeWhirlwind : public SummoningWeapon {};
class JudgmentBoxing : public SummoningWeapon {};
class DemonicVoice : public SummoningWeapon {};
class RedAnnihilator : public SummoningWeapon {};
class MoonSword : public SummoningWeapon {};
class ChristmasBell : public SummoningWeapon {};

template <class Weapon> struct Summoner {
    Summoner(const char* name, const char* nameOnline) : local(name), online(nameOnline) {}
    Registered<Weapon> local;
    OnlineWeapon<Weapon> online;
};

const Summoner<BladeWhirlwind> pencils("BladeWhirlwind", "NetworkBladeWhirlwind");
const Summoner<JudgmentBoxing> mitts("JudgmentBoxing", "NetworkJudgmentBoxing");
const Summoner<DemonicVoice> accordion("DemonicVoice", "NetworkDemonicVoice");
const Summoner<RedAnnihilator> train("RedAnnihilator", "Game.NetworkRedAnnihilator");
const Summoner<MoonSword> bananas("MoonSword", "NetworkMoonSword");
const Summoner<ChristmasBell> bell("ChristmasBell", "NetworkChristmasBell");

}  // namespace

}  // namespace Game
