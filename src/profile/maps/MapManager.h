#pragma once
#include "engine/prelude.h"
#include "profile/common/PreloadResManager.h"

#include <vector>

namespace engine {
class Picture;
}

namespace Map {

// The catalogue of maps, and which of them the player owns. Chapters and the season pass give maps; none is
// ever taken away. The list of owned ones is the profile's `unlockMapList`. Map 0 stands for a random one,
// which everybody has. Which maps are drawn then, the MapSelectManager knows.
class MapManager : public IPreloadRes {
public:
    static MapManager& GetInstance() { return the<MapManager>(); }
    void load();

    std::vector<int> mapIDs;  // all, in the order in which players see them

    bool isUnlock(int mapId);
    void unlock(int mapId);
    Event<int> mapUnlockCallback;

    int getRandomMap() const;  // any map, owned or not

    void OnLoad() override;                        // all previews, so that no page waits for one
    const Picture* TryGetSprite(int mapID) const;  // a map's preview, or nothing
    const Picture* TryGetRandomSprite() const;

private:
    void own(int mapId);
};

}  // namespace Map
