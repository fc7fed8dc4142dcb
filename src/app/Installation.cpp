/*
 * Looks through the needed files first, then the folders, and names the first one at fault. It
 * needs a current App, whose settings say where the assets are.
 */
#include "app/Installation.h"

#include "engine/App.h"
#include "engine/assets/Resources.h"

#include <filesystem>

using namespace engine;

std::string faultOfInstallation() {
    for (const char* needed : {"Settings/style", "Settings/layers", "Settings/languages", "Scenes/Start",
                               "Scenes/Guide", "Scenes/Main", "Scenes/duel"})
        if (readData(needed).asRecord().empty()) return std::string(needed) + ".json";
    for (const char* folder : {"Clips", "Configs", "Pictures", "Prefabs", "Texts"}) {
        // With an error code is_directory answers false instead of throwing.
        std::error_code ignored;
        if (!std::filesystem::is_directory(App::current().settings().assets + "/" + folder, ignored))
            return folder;
    }
    return {};
}
