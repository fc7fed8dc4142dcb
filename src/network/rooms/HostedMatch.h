#pragma once
namespace Duel {
struct NetworkDuelData;
}
class NetworkDuelRoomManager;

// A match as its host leads it: he sets up each round as soon as both devices and their fighters are there,
// draws what was left to chance, and tells it to the other device. It ends when that is gone.
class HostedMatch {
public:
    HostedMatch(NetworkDuelRoomManager& room, Duel::NetworkDuelData& duel) : _room(room), _duel(duel) {}

    void begin() { _stage = Stage::firstRoundIsDue; }
    void frame();       // while its scene runs
    void ResetScene();  // the round is over, and the next one can be set up

private:
    enum class Stage { firstRoundIsDue, roundRuns, nextRoundIsDue, isAbandoned };

    void InitScene();
    void InitRandomData();

    NetworkDuelRoomManager& _room;
    Duel::NetworkDuelData& _duel;
    Stage _stage = Stage::firstRoundIsDue;
};
