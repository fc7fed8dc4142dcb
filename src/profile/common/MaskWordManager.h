#pragma once
#include "engine/prelude.h"

#include <optional>
#include <string>
#include <vector>

// Replaces words that nobody should read by an asterisk, in the names that players give themselves and their
// rooms. The list is "MaskWord/MaskWord": words with "," between them and nothing else, no blanks and no line
// ends. Large and small letters differ.
class MaskWordManager {
public:
    static MaskWordManager& Instance() { return the<MaskWordManager>(); }

    void Init();
    std::string MaskWord(std::string content) const;  // "*" before the list was loaded

private:
    std::optional<std::vector<std::string>> _maskWordList;
};
