#pragma once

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
