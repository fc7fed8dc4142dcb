#include "profile/config/ChapterConfig.h"

#include <algorithm>

const ChapterConfig::Chapter& ChapterConfig::getChapter(int id) const {
    const auto hasId = [id](const Chapter& chapter) { return chapter.id == id; };
    const auto row = std::find_if(chapters.begin(), chapters.end(), hasId);
    if (row != chapters.end()) return *row;
    const auto created = std::find_if(_created.begin(), _created.end(), hasId);
    return created != _created.end() ? *created : _created.emplace_back(CreateChapter(id));
}

ChapterConfig::Chapter ChapterConfig::CreateChapter(int id) const {
    Chapter chapter = chapters.empty() ? Chapter() : chapters.back();
    chapter.id = id;
    ++chapter.aiLevel;
    return chapter;
}
