#pragma once
#include "engine/prelude.h"

#include <array>
#include <functional>

class GamingPlayerManager;
class PlayerRoot;
class WeaponObject;

namespace Game {

// Gives fighters their weapons by id, and takes them away again. Who keeps his weapon for the next round keeps the object too.
class NewWeaponManager {
public:
    static NewWeaponManager& instance() { return the<NewWeaponManager>(); }
    using SetColor = std::function<void(WeaponObject& weapon, int fighter)>;

    NewWeaponManager();
    ~NewWeaponManager();
    void OnInit(GamingPlayerManager* gamingPlayerManager);
    // Fighters count from 1 here. Nothing for an id without a weapon; its fighter gets the bat.
    WeaponObject* ActivePlayerWeapon1(int weaponID, int playerIndex, const SetColor& setColor);
    void GameEndResetWeapon() {}

private:
    void giveBat(const PlayerRoot& fighter, Object* spark);

    Ref<GamingPlayerManager> _gamingPlayerManager;
    std::array<Ref<Object>, 4> _held;
};

}  // namespace Game
