#include "network/rooms/NetworkDuelGameManager.h"

#include "engine/prelude.h"

#include "engine/assets/Resources.h"
#include "engine/network/Network.h"
#include "network/match/NetworkRegisterWeapons.h"

NetworkDuelGameManager& NetworkDuelGameManager::GetInstance() {
    return the<NetworkDuelGameManager>();
}

void NetworkDuelGameManager::RegisterMap(int oldMapID, int newMapID) {
    if (oldMapID == newMapID) return;
    forgetMap();
    const std::string path = "Prefabs/NetworkMap/Map_" + std::to_string(newMapID);
    if (!resources().prefab(path)) return;
    _mapRegisterObject = path;
    the<Network>().registerTemplate(path);
}

void NetworkDuelGameManager::forgetMap() {
    if (!_mapRegisterObject.empty()) the<Network>().unregisterTemplate(_mapRegisterObject);
    _mapRegisterObject.clear();
}

// Two weapons may make the same things.
void NetworkDuelGameManager::RegisterWeapon(const std::vector<int>& newWeaponIDList) {
    _neededByWeapons.clear();
    for (const int id : newWeaponIDList)
        for (const std::string& path : GetNetworkRegisterWeapons(id)) _neededByWeapons.insert(path);
    for (const std::string& path : _neededByWeapons)
        if (_weaponRegisterList.insert(path).second) the<Network>().registerTemplate(path);
}

void NetworkDuelGameManager::WithdrawOldWeapons() {
    for (const std::string& path : _weaponRegisterList)
        if (!_neededByWeapons.contains(path)) the<Network>().unregisterTemplate(path);
    _weaponRegisterList = _neededByWeapons;
}

void NetworkDuelGameManager::ClearAllRegister() {
    forgetMap();
    RegisterWeapon({});
    WithdrawOldWeapons();
}
