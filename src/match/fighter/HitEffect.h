#pragma once
#include "engine/prelude.h"

class PlayerRoot;

// Each fighter has two effects that his weapons and their bullets borrow: sparks, and a small burst.
enum class PlayerRootEffectType { weaponEffect, bombEffect };
template <> struct engine::EnumNames<PlayerRootEffectType> {
    static constexpr std::pair<const char*, PlayerRootEffectType> all[] = {
        {"weaponEffect", PlayerRootEffectType::weaponEffect},
        {"bombEffect", PlayerRootEffectType::bombEffect}};
};

Object* hitEffectOf(const PlayerRoot& fighter, PlayerRootEffectType type);
// From its beginning, on this device.
void PlayCollisionEffect(const PlayerRoot& fighter, PlayerRootEffectType type, Vec2 point);
