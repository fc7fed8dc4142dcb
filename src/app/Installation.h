#pragma once
#include <string>

// The first file or folder that the game can't be played without and that is missing or can't be read,
// "Scenes/Main.json". Nothing when it is whole.
std::string faultOfInstallation();
