#include "common/assets/AssetRule.h"

#include <algorithm>
#include <filesystem>
#include <fnmatch.h>
#include <map>

namespace {

struct Rule {
    const char* pattern;
    std::function<void(const AssetFile&)> check;
};

std::vector<Rule>& rules() {
    static std::vector<Rule> all;
    return all;
}

}  // namespace

AssetRule::AssetRule(const char* pattern, std::function<void(const AssetFile&)> check) {
    rules().push_back({pattern, std::move(check)});
}

size_t checkAssets() {
    const std::filesystem::path folder = App::current().settings().assets;
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            names.push_back(entry.path().lexically_relative(folder).generic_string());
    std::sort(names.begin(), names.end());

    std::map<std::string, std::string> byPath;
    for (const std::string& name : names) {
        const AssetFile file{name.substr(0, name.rfind('.')), (folder / name).generic_string()};
        const auto [first, alone] = byPath.emplace(file.path, name);
        if (!alone)
            logError("{}: has the same path as {}, so the game finds only one of them", file.file,
                     first->second);
        bool known = false;
        for (const Rule& rule : rules()) {
            if (fnmatch(rule.pattern, name.c_str(), 0) != 0) continue;
            known = true;
            try {
                rule.check(file);
            } catch (...) {
                logFailure(file.file.c_str());
            }
        }
        if (!known) logError("{}: nothing in the game loads such a file", file.file);
    }
    return names.size();
}

void reportMistake(const AssetFile& file, const std::string& text, size_t offset, const std::string& what) {
    const auto line = 1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(offset), '\n');
    logError("{}:{}: {}", file.file, line, what);
}
