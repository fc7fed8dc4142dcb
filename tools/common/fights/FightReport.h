#pragma once
#include "common/fights/Fight.h"

#include <span>

// What rounds between computers add up to, as text: lines of JSON, and tables for the documents.
namespace FightReport {

using Rounds = std::span<const FightResult>;

std::string line(const FightResult& round);
std::string summary(Rounds rounds);
std::string byMap(Rounds rounds);
std::string byWeapon(Rounds rounds, const std::vector<int>& weapons);  // their shares of wins in duels
std::string byKindOfComputer(Rounds rounds);  // Easy, Normal and Hard against each other

// Nothing went wrong, but for open hinges in at most one round of 500, and the game did what hands meant as
// often as `Handling` wants.
bool isSound(Rounds rounds);

}  // namespace FightReport
