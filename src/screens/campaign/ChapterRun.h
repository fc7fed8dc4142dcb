#pragma once
#include "engine/prelude.h"

#include "neighbours/Analytics.h"
#include "profile/config/ChapterConfig.h"

namespace Duel {
struct LevelPatternDuelData;
}

// The run through a chapter, as all pages of the campaign start it, show it and report it.
namespace ChapterRun {

Duel::LevelPatternDuelData& chosen();  // in the player's settings; the match goes by the same record
const ChapterConfig::Chapter& chapter();
void choose(int chapterId);  // and keeps it

// Into the chosen chapter, by the loading page: from its first level, or from where the saved run stands.
void start(bool isResumed);
void prepare();  // the blackboard only, for pages of a run outside of its match

// Cells for what passing a chapter brings, below `parent`.
void showPrizes(Object& parent, const ChapterConfig::Chapter& chapter, bool withWeapon);

// An event with what the campaign's events say about the player.
void report(const std::string& event, const Analytics::Parameters& more);
std::string placeOf(int chapterId, int level);  // as events name it
std::string computerLevel();

}  // namespace ChapterRun
