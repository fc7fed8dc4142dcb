#include "common/assets/checkThatAllIsUsed.h"

#include "engine/assets/Resources.h"
#include "engine/prelude.h"
#include "engine/store/Language.h"

#include <filesystem>
#include <set>
#include <sstream>

namespace {

using Path = std::filesystem::path;
using Names = std::set<std::string>;

// Finished and tested, but no page opens them, and nobody is given the lance.
const Names inReserve = {"Prefabs/Duel/Weapons/Lancier/Lancier",
                         "Prefabs/UI/Dialog/GetGoldDialog",
                         "Prefabs/UI/Dialog/PlayAdsDialog",
                         "Prefabs/UI/GetMapDialog",
                         "Prefabs/UI/GradeUpReward",
                         "Prefabs/UI/Leaderboard/LeaderboardView"};

std::set<Path> filesBelow(const Path& folder) {
    std::set<Path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files.insert(entry.path());
    return files;
}

// What stands in quotes, outside of remarks, up to its first place for a value.
void addQuoted(const std::string& text, Names& names) {
    for (size_t at = 0; at < text.size(); ++at) {
        if (text.compare(at, 2, "//") == 0) at = std::min(text.find('\n', at), text.size());
        else if (text.compare(at, 3, "'\"'") == 0) at += 2;
        else if (text[at] == '"') {
            const size_t first = ++at;
            while (at < text.size() && text[at] != '"' && text[at] != '\n') at += text[at] == '\\' ? 2 : 1;
            const std::string quoted = text.substr(first, at - first);
            const std::string name = quoted.substr(0, quoted.find('{'));
            names.insert(name.starts_with("template:") ? name.substr(name.find(':') + 1) : name);
        }
    }
}

void addWords(const std::string& text, Names& names) {
    std::istringstream words(text);
    for (std::string word; words >> word;) names.insert(word);
}

bool isDigit(char c) {
    return c >= '0' && c <= '9';
}

struct Uses {
    Names code, tables, data;

    bool has(const std::string& path) const {
        if (code.contains(path) || tables.contains(path) || data.contains(path)) return true;
        for (size_t cut = path.find('/') + 1; cut < path.size(); ++cut)
            if (code.contains(path.substr(0, cut)) && isRest(path.substr(cut))) return true;
        return false;
    }

    bool isRest(const std::string& rest) const {
        return isDigit(rest.front()) || code.contains(rest) || tables.contains(rest);
    }
};

Uses usesIn(const Path& sources, const Path& assets) {
    Uses uses;
    uses.data = inReserve;
    for (const Path& file : filesBelow(sources)) addQuoted(*readFile(file), uses.code);
    for (const Path& file : filesBelow(assets)) {
        if (file.extension() == ".json") addQuoted(*readFile(file), uses.data);
        if (file.extension() == ".tsv") addWords(*readFile(file), uses.tables);
    }
    return uses;
}

// Further takes of a sound, "jump_2", go by the name of the first, and a weapon's description by its name.
std::string askedFor(const std::string& path) {
    if (path.starts_with("Weapon/Desc/")) return "Weapon" + path.substr(path.rfind('/'));
    const bool isTake = path.starts_with("Audio/") && isDigit(path.back()) && path[path.size() - 2] == '_';
    return isTake ? path.substr(0, path.size() - 2) : path;
}

}  // namespace

void checkThatAllIsUsed(const std::string& sources) {
    const Path assets = App::current().settings().assets;
    const Uses uses = usesIn(sources, assets);
    const Names folders = {"Audio", "Clips", "Pictures", "Prefabs"};
    for (const Path& file : filesBelow(assets)) {
        const Path path = file.lexically_relative(assets).replace_extension();
        if (folders.contains(*path.begin()) && !uses.has(askedFor(path.generic_string())))
            logError("{}: nothing uses it", file.generic_string());
    }
    for (const auto& [key, text] : the<Language>().texts("English"))
        if (!uses.has(askedFor(key)))
            logError("{}/Texts/English.txt: nothing uses \"{}\"", assets.generic_string(), key);
}
