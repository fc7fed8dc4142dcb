#pragma once
#include <iterator>

// The key of the colour that a team is called by.
inline const char* teamName(int teamID) {
    constexpr const char* names[] = {"Label/Yellow", "Label/Cyan", "Label/Red", "Label/Green"};
    return names[teamID >= 0 && teamID < std::ssize(names) ? teamID : 0];
}
