#pragma once
#include <string>
#include <vector>

// The paths of the networked templates of a weapon and of all that it makes; nothing for an id that is none.
// Both devices register them before the round in which they are needed.
std::vector<std::string> GetNetworkRegisterWeapons(int weaponID);
// By the path of its usual template.
std::vector<std::string> GetNetworkRegisterWeapons(const std::string& weapon);
