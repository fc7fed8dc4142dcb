#pragma once
#include "engine/network/Network.h"

#include <string>

// What the views on the way into a room share.

// Rooms are only found on the same local network. A player whose device seems to be on none is told so, and
// may go on: the device can be wrong.
bool isOnLocalNetwork();
void tellUnconnected();

void joinRoom(const std::string& uri, const std::string& password);
void tellWhyNot(engine::Lost why);  // he was let in
