#pragma once
#include <functional>

// What a player meets on his way out of network play.
void tellLost(bool hasLeft, std::function<void()> goOn);  // the other one has gone, or the line
void showAdvertOnTheWayHome(std::function<void()> goOn);  // when one is due; it goes on in any case
void ShowLevelPass();                                     // on the home page, once in a while
