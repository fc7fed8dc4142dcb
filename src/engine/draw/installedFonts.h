#pragma once
#include <string>
#include <vector>

namespace engine {

// The font files of the game's own folder and of this computer, by their plain names.
std::vector<std::pair<std::string, std::string>> installedFonts();

// "Noto Sans CJK Bold" and "NotoSansCJK-Bold" are the same face.
std::string plainName(std::string_view name);

}  // namespace engine
