#include "profile/common/MaskWordManager.h"

#include "engine/assets/Resources.h"
#include "engine/base/Texts.h"

void MaskWordManager::Init() {
    const std::string* const list = resources().text("MaskWord/MaskWord");
    _maskWordList = splitText(list ? *list : std::string(), ',');
}

std::string MaskWordManager::MaskWord(std::string content) const {
    if (!_maskWordList) return "*";
    for (const std::string& word : *_maskWordList) {
        if (word.empty()) continue;
        for (size_t at = 0; (at = content.find(word, at)) != content.npos; ++at)
            content.replace(at, word.size(), 1, '*');
    }
    return content;
}
