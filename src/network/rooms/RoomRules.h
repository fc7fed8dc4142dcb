#pragma once
#include <string>
#include <vector>

// What can be chosen for a duel over the network. Whatever another device says goes through here before it
// reaches the game's tables, and so does what this device has stored, maybe by another version of the game.
namespace RoomRules {

bool isWeapon(int id);  // 0, a random one, too
bool isSkin(int id);
bool isColor(int id);
bool isMap(int id);  // 0, a random one, too

std::vector<int> weaponsOf(std::vector<int> ids);  // those that can be drawn
std::vector<int> skinsOf(std::vector<int> ids);

std::string nameFor(const std::string& typed);  // of a player or a room, cut to a length that fits on a page

}  // namespace RoomRules
