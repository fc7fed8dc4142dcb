#pragma once
#include "engine/prelude.h"

#include "engine/base/Box.h"

#include <optional>

// Where the player has put a stick or a button: two numbers in a text, "35.5@-27". All else reads as nothing.
std::optional<Vec2> savedPlace(const std::string& key);
void savePlace(const std::string& key, Vec2 place);
// The nearest place in the room; its lower left corner when there is none.
Vec2 keptWithin(Vec2 place, const Box& room);
