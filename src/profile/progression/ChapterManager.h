#pragma once
#include "engine/prelude.h"

namespace Level {

// How the player gets on in the chapters. The progress itself is the profile's `levelSaveData`.
class ChapterManager {
public:
    static ChapterManager& getInstance() { return the<ChapterManager>(); }

    // The run through a chapter is over: there is nothing to go on with any more, and revives cost as at first.
    void endChapter();
    Event<> _endChapterAction;
};

}  // namespace Level
