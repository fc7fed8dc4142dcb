#include "engine/draw/installedFonts.h"

#include "engine/App.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>

namespace engine {

std::string plainName(std::string_view name) {
    std::string plain;
    for (const char c : name)
        if (std::isalnum(static_cast<unsigned char>(c))) plain.push_back(static_cast<char>(std::tolower(c)));
    return plain;
}

std::vector<std::pair<std::string, std::string>> installedFonts() {
    namespace fs = std::filesystem;
    std::vector<std::string> folders{App::current().settings().assets + "/Fonts"};
    if (const char* home = std::getenv("HOME"))
        for (const char* own : {"/.local/share/fonts", "/.fonts", "/Library/Fonts"})
            folders.push_back(std::string(home) + own);
    for (const char* shared : {"/usr/local/share/fonts", "/usr/share/fonts", "/Library/Fonts",
                               "/system/fonts", "C:/Windows/Fonts"})
        folders.emplace_back(shared);

    std::vector<std::pair<std::string, std::string>> fonts;
    for (const std::string& folder : folders) {
        std::error_code failed;
        const size_t before = fonts.size();
        for (fs::recursive_directory_iterator
                 at(folder, fs::directory_options::skip_permission_denied, failed),
             end;
             !failed && at != end; at.increment(failed)) {
            const std::string kind = at->path().extension().string();
            if (kind == ".ttf" || kind == ".otf" || kind == ".ttc")
                fonts.emplace_back(plainName(at->path().stem().string()), at->path().string());
        }
        std::sort(fonts.begin() + static_cast<std::ptrdiff_t>(before), fonts.end());
    }
    return fonts;
}

}  // namespace engine
