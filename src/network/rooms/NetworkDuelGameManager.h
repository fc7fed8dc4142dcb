#pragma once
#include <set>
#include <string>
#include <vector>

// Sees to it that this device knows the templates of all that the host will spawn in a round: the map, the
// weapons and what they make. Both devices are told the round's picks before anything of it appears. What is
// no longer needed is withdrawn.
class NetworkDuelGameManager {
public:
    static NetworkDuelGameManager& GetInstance();

    void RegisterMap(int oldMapID, int newMapID);
    void RegisterWeapon(const std::vector<int>& newWeaponIDList);
    void WithdrawOldWeapons();  // once they are gone: until then they may still make things
    void ClearAllRegister();

private:
    void forgetMap();

    std::string _mapRegisterObject;                               // paths
    std::set<std::string> _weaponRegisterList, _neededByWeapons;  // all, and those of the coming round
};
