#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// The first player's name, as the profile's pages let him type it.
struct PlayerName {
    static const std::string& stored();
    static void store(const std::string& name);
    static std::string trimmed(std::string typed);  // blanks alone are no name
    static void mask(TextField& field);             // after every change: rude words become "*"

    static Event<>& changed() { return the<PlayerName>()._changed; }  // for open pages that show it

private:
    Event<> _changed;
};
