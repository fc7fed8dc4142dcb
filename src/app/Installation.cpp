#include "app/Installation.h"

#include "engine/assets/Resources.h"

using namespace engine;

std::string faultOfInstallation() {
    for (const char* needed : {"Settings/style", "Settings/layers", "Settings/languages", "Scenes/Start",
                               "Scenes/Guide", "Scenes/Main", "Scenes/duel"})
        if (readData(needed).asRecord().empty()) return std::string(needed) + ".json";
    return {};
}
