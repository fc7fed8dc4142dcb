#pragma once
#include "profile/economy/Things.h"
#include "profile/store/Saved.h"

// How many videos each thing still costs: a list by id in the profile, counted down to 0. Of what is owned
// nothing is due.
namespace VideoTimes {

using List = Saved<std::vector<int>>;

// Things that are new in the table get their number.
void start(List& times, const Things& things, const std::vector<int>& owned);
int left(const List& times, int id);
void watched(List& times, int id, int videos);

}  // namespace VideoTimes
