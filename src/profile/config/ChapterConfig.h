#pragma once
#include "engine/prelude.h"

// The campaign, chapter by chapter, each at the place of its id. The first one is never played.
struct ChapterConfig {
    struct Chapter {
        int id = 0;
        std::vector<int> heroSuitIDsAI;  // what the computer wears

        void describe(Fields& f) { f("id", id)("heroSuitIDsAI", heroSuitIDsAI); }
    };
    std::vector<Chapter> chapters;

    void describe(Fields& f) { f("chapters", chapters); }
};
