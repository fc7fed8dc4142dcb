#pragma once

class GamingPlayerManager;

// Nobody gets away before "Go", or after the end of a round. Who has vanished is held in all his parts anyway.
void holdHeads(const GamingPlayerManager& match);
