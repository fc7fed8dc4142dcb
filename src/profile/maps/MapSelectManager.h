#pragma once
#include "profile/common/FirstDraws.h"
#include "profile/progression/DuelType.h"

// Which maps are drawn when players leave the choice to chance. Each mode has a pool of owned maps; players
// take maps out and put them back on the page of maps. New players see some maps in a fixed order first.
// Until a pool is changed, it follows the maps that the player owns.
class MapSelectManager {
public:
    static MapSelectManager& GetInstance() { return the<MapSelectManager>(); }
    void load();

    // `useFirstRandom` when a round begins; previews don't use up the order for new players.
    int GetRandomMap(Duel::DuelType duelType, bool useFirstRandom);

    const std::vector<int>& OnePlayerMapRandomList() { return filled(_onePlayer); }
    const std::vector<int>& twoPlayerMapRandomList() { return filled(_twoPlayer); }
    const std::vector<int>& TeamBattleMapRandomList() { return filled(_teamBattle); }
    const std::vector<int>& NetworkMapRandomList() { return filled(_network); }

    // Put a map into a pool or take it out. False when nothing changes; the last map of a pool stays.
    bool SetOnePlayerMapRandom(int mapId, bool isRandom) { return set(_onePlayer, mapId, isRandom); }
    bool SetTwoPlayerMapRandom(int mapId, bool isRandom) { return set(_twoPlayer, mapId, isRandom); }
    bool SetTeamBattleMapRandom(int mapId, bool isRandom) { return set(_teamBattle, mapId, isRandom); }
    bool SetNetworkMapRandom(int mapId, bool isRandom) { return set(_network, mapId, isRandom); }

    bool IsMapCanRandom(int mapId, Duel::DuelType duelType);
    bool IsMapBan(Duel::DuelType duelType);  // the pool isn't all that the player owns

private:
    struct Pool {
        const char* key;
        bool isNetwork = false;
        std::vector<int> maps = {};

        bool takes(int mapId) const;
        std::vector<int> only(const std::vector<int>& ids) const;
    };
    Pool& of(Duel::DuelType duelType);
    const std::vector<int>& filled(Pool& pool);
    bool set(Pool& pool, int mapId, bool isRandom);

    Pool _onePlayer{"OnePlayerMapRandomKey"}, _twoPlayer{"TwoPlayerMapRandomKey"};
    Pool _teamBattle{"TeamBattleMapRandomKey"}, _network{"NetworkMapRandomKey", true};
    FirstDraws _firstDraws{"FirstRandomMapKey", "UseFirstRandomMapKey"};  // in this order
};
