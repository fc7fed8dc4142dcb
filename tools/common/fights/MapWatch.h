#pragma once
#include "match/fighter/BaseAbnormalState.h"

#include <map>
#include <vector>

class MapAbnormalState;
class PlayerRoot;

// How long the places of a map keep a fighter from fighting: they take his weapon, make him stiff or dizzy.
class MapWatch {
public:
    struct Held {
        int steps = 0, of = 0;
        int longest = 0;  // steps on end
        float share() const;
        bool isTooLong() const;
    };
    explicit MapWatch(const PlayerRoot& fighter);
    void step();
    const Held& held() const { return _held; }

private:
    bool isIn(const MapAbnormalState& place) const;
    bool suffers(AbnormalType type) const;

    const PlayerRoot& _fighter;
    std::vector<Ref<MapAbnormalState>> _places;
    std::map<AbnormalType, double> _until;  // in game time, from his last moment in such a place
    Held _held;
    int _onEnd = 0, _free = 0;  // steps
};
