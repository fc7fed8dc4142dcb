#pragma once
#include "profile/progression/DuelType.h"
#include "screens/collections/Collection.h"

namespace Pack::Events {

// What boards and unlock dialogs report. Like all events these are only told, and nothing depends on them.
void opened(Duel::DuelType duelType, PackItemType type);
void closed(Duel::DuelType duelType, PackItemType type);
void clicked(PackItemType type, int id);
void banned(PackItemType type, int id);      // taken out of a pool of surprises
void passOpened(PackItemType type, int id);  // to see where the season pass gives it

// How a try to get something in the unlock dialog went.
enum class Buying { tooLittleGold, forGold, forVideos, noVideo };
void tried(PackItemType type, int id, Buying buying);

}  // namespace Pack::Events
