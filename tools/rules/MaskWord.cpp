#include "common/assets/AssetRule.h"

namespace {

// Words stand between commas and nothing else does: a blank or a line end would belong to its word, which
// then matches nothing.
const AssetRule maskWord("MaskWord/MaskWord.txt", [](const AssetFile& file) {
    const std::string& list = *resources().text(file.path);
    for (size_t at = 0; (at = list.find_first_of(" \t\r\n", at)) != list.npos; ++at)
        reportMistake(file, list, at, "only commas may stand between words, and nothing after the last one");
});

}  // namespace
