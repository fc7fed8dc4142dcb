#pragma once
#include "engine/prelude.h"

namespace Game {

// How well the computer fights, as players choose it. Each stands for three of the levels 1 to 9.
enum class AILevel { Easy, Medium, Hard };

struct AILevelUtil {
    static AILevel GetAILevelType(int aiLevel) {
        if (aiLevel >= 7) return AILevel::Hard;
        return aiLevel >= 4 ? AILevel::Medium : AILevel::Easy;
    }
    // Another level of the same kind, each as likely.
    static int GetAILevel(int aiLevel) {
        const int first = 1 + 3 * static_cast<int>(GetAILevelType(aiLevel));
        return the<Random>().range(first, first + 3);
    }
    static const char* GetAIName(AILevel aiType) {
        switch (aiType) {
            case AILevel::Easy: return "CPU-EASY";
            case AILevel::Medium: return "CPU-NORMAL";
            case AILevel::Hard: return "CPU-HARD";
        }
        return "";
    }
};

}  // namespace Game
