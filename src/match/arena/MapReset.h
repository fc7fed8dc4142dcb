#pragma once
#include "engine/prelude.h"

#include "match/arena/MapSubComponent.h"
#include "match/arena/endgame.h"
#include "match/state/Announcing.h"

#include <vector>

class PlayerRoot;

// The root of a map: what the match does to a map as a whole goes through it.
class MapReset : public Announcing {
public:
    void describe(Fields& f) override;
    void step() override;

    void OnInit(IRoundEnd* gameEndCtrl, Duel::DuelType type);  // once, when the map is new
    void SetEndgameEnable(bool isEnable);
    void ResetMap();  // for the next round on it
    bool resets(const MapSubComponent& part) const;
    bool hasBarriers() const { return _hasBarriers; }
    // Puts the fighters where they start.
    void SetCustomPosition(const std::vector<Ref<PlayerRoot>>& players);

private:
    bool IsCustomPosition() const { return !playerPositions.empty(); }
    void ResetParts();
    std::vector<Ref<MapSubComponent>> _subComponents;  // in the order in which they are reset
    std::vector<Ref<endgame>> _endgames;               // its ring-out zones; empty entries are skipped
    std::vector<Ref<Object>> playerPositions;          // where fighters start; none, or one for each
    bool _hasBarriers = true;                          // the scene's, at both sides
    Ref<endgame> _outside;                             // the zones that every map has
    std::vector<Ref<PlayerRoot>> _players;
};
