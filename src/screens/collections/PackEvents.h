#pragma once
#include "profile/progression/DuelType.h"
#include "screens/collections/Collection.h"

namespace Pack::Events {

// Where something is offered. Reports of a won weapon have these numbers.
enum class Place { showcase = 1, dialog = 2, recommendation = 5 };

// What boards and offers report. Like all events these are only told, and nothing depends on them.
void opened(Duel::DuelType duelType, PackItemType type);
void closed(Duel::DuelType duelType, PackItemType type);
void clicked(PackItemType type, int id);
void picked(PackItemType type, int id);                    // as a click, but in duels for fun only
void banned(PackItemType type, int id);                    // taken out of a pool of surprises
void passOpened(PackItemType type, int id);                // to see where the season pass gives it
void wheelOpened(PackItemType type, int id, Place place);  // to win it there

// How a try to get something goes; one for gold is told before anything is paid.
enum class Buying { tooLittleGold, forGold, forVideos, noVideo };
void tried(PackItemType type, int id, Buying buying, Place place);
void won(PackItemType type, int id, Place place);
void paid(PackItemType type, int id);  // with gold, which is the first time for some players

}  // namespace Pack::Events
