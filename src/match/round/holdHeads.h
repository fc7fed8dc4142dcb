#pragma once

class GamingPlayerManager;

// Nobody gets away before "Go", or after the end of a round. Who has vanished is held as a whole anyway.
void holdHeads(const GamingPlayerManager& match);
