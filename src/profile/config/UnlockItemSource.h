#pragma once
#include "engine/prelude.h"

// How a weapon or a skin is won.
enum class UnlockItemSource {
    DEFAULT,  // everybody has it
    GOLD,
    VIDEO,
    GOLDORVIDEO,
    LEVEL_PASS,           // season pass
    ADVANCED_LEVEL_PASS,  // its track of videos
    REDRRM_CODE,
    TURNTABLE_ONE  // prize wheel
};

template <> struct engine::EnumNames<UnlockItemSource> {
    static constexpr std::pair<const char*, UnlockItemSource> all[] = {
        {"DEFAULT", UnlockItemSource::DEFAULT},
        {"GOLD", UnlockItemSource::GOLD},
        {"VIDEO", UnlockItemSource::VIDEO},
        {"GOLDORVIDEO", UnlockItemSource::GOLDORVIDEO},
        {"LEVEL_PASS", UnlockItemSource::LEVEL_PASS},
        {"ADVANCED_LEVEL_PASS", UnlockItemSource::ADVANCED_LEVEL_PASS},
        {"REDRRM_CODE", UnlockItemSource::REDRRM_CODE},
        {"TURNTABLE_ONE", UnlockItemSource::TURNTABLE_ONE}};
};
