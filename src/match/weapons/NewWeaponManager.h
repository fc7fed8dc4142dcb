#pragma once
#include "engine/prelude.h"

#include <array>
#include <functional>

class GamingPlayerManager;
class PlayerRoot;
class WeaponObject;

namespace Game {

class NewWeaponBase;

// Gives fighters their weapons by id, and takes them away again. Who keeps his weapon for the next round
// keeps the object too. It also knows which layers belong together, and whom a weapon looks for.
class NewWeaponManager {
public:
    static NewWeaponManager& instance() { return the<NewWeaponManager>(); }
    using SetColor = std::function<void(WeaponObject& weapon, int fighter)>;

    NewWeaponManager();
    ~NewWeaponManager();
    void OnInit(GamingPlayerManager* gamingPlayerManager);
    // Fighters count from 1 here, for `setColor` from 0. An id that is none gives nothing.
    WeaponObject* ActivePlayerWeapon1(int weaponID, int playerIndex, const SetColor& setColor);
    // The same by the path of a template, for weapons without an id. For the network it must be registered.
    WeaponObject* handOut(const std::string& path, int playerIndex, const SetColor& setColor);
    void GameEndResetWeapon();  // at the end of each round

    static std::string templateOf(int weaponID);  // its path; empty when the id is none
    static int GetBulletLayer(int weaponLayer);   // of the same fighter; 0 for other layers
    static int GetWeaponLayer(int bulletLayer);
    // Of a fighter counted from 0; himself when nobody is left.
    PlayerRoot* GetNearestEnemy(int playerIndex) const;

private:
    WeaponObject* ActivePlayerWeapon(const std::string& path, int playerIndex, const SetColor& setColor);

    Ref<GamingPlayerManager> _gamingPlayerManager;
    std::array<Ref<NewWeaponBase>, 4> _playerWeaponList;
    std::array<std::string, 4> _heldTemplates;
};

}  // namespace Game
