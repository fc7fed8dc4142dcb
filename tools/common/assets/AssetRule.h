#pragma once
#include "engine/assets/Resources.h"
#include "engine/assets/TemplateLoader.h"
#include "engine/prelude.h"

// Something that files in assets/ must fulfil; tools/assets tries all rules on all files. Whoever brings a
// table, or a new kind of file, writes a rule for it in a file of its own in tools/rules/:
//
//     const AssetRule chapters("Configs/chapters.json", [](const AssetFile& file) {
//         for (const Value& chapter : readData(file.path).asList())
//             if (chapter["levels"].asList().empty()) reportMistake(chapter, "a chapter needs a level");
//     });
//
// Rules run inside a game without a window, and may use all of it. A mistake is whatever they, or what they
// call, write to the log as a warning or an error. A file that no rule is for is a mistake as well: nothing
// could load it.
struct AssetFile {
    std::string path;  // as the game asks for it, without extension
    std::string file;  // where it is on the disk
};

class AssetRule {
public:
    // `pattern` is a name below assets/ in which * stands for any text, slashes included.
    AssetRule(const char* pattern, std::function<void(const AssetFile&)> check);
};

// Tries every rule on the running game's assets, and answers how many files there are.
size_t checkAssets();

// "file:line: what", for a place in a text.
void reportMistake(const AssetFile& file, const std::string& text, size_t offset, const std::string& what);
