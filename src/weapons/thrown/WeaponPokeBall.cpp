#include "weapons/thrown/WeaponPokeBall.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {

const Registered<WeaponPokeBall> pokeBall("WeaponPokeBall");
const Registered<UltraBall> ultraBall("UltraBall");
const Registered<MasterBall> masterBall("MasterBall");

Twin::Names namesWith(const char* setBallImg) {
    return {
        {"SetEffectActive", "RpcSetEffectActive"}, {"SetSkillCD", "SetUpdate"}, {"SetBallImg", setBallImg}};
}
const OnlineWeapon<WeaponPokeBall> onlinePokeBall("NetworkWeaponPokeBall", namesWith("RpcSetBallImg"));
const OnlineWeapon<UltraBall> onlineUltraBall("NetworkUltraBall", namesWith("RpcSetBallImg"));
const OnlineWeapon<MasterBall> onlineMasterBall("NetworkMasterBall", namesWith("RPCSetBallImg"));

constexpr int rareUpTo = 6, wrappings = 3;

template <class Type> int oneOfThree(int roll, Type first, Type second, Type third) {
    constexpr int share = CreatureBox::mostRoll / 3;
    return static_cast<int>(roll <= share ? first : roll <= 2 * share ? second : third);
}

}  // namespace

int WeaponPokeBall::typeOf(int roll) const {
    using enum PokeBallType;
    return oneOfThree(roll, roll <= rareUpTo ? Psyduck : Pikachu, Squirtle, Charmander);
}

CreatureBox::Signs WeaponPokeBall::signsOf(int type) const {
    if (static_cast<PokeBallType>(type) != PokeBallType::Psyduck) return CreatureBox::signsOf(type);
    return {.effect = 0, .picture = the<Random>().range(0, wrappings)};
}

int UltraBall::typeOf(int roll) const {
    using enum UltraBallType;
    return oneOfThree(roll, Sandslash, Poliwrath, Charizard);
}

int MasterBall::typeOf(int roll) const {
    using enum MasterBallType;
    return oneOfThree(roll, Articuno, Mewtwo, Gyarados);
}

}  // namespace Game
