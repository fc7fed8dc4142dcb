#pragma once
#include <string>
#include <vector>
inline std::vector<std::string> GetNetworkRegisterWeapons(int) { return {}; }
