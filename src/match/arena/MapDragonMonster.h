#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

namespace engine {
class Particles;
class Sprite;
}  // namespace engine

enum class MapDragonMonsterType { Hide, Show, Storage, Dizzy };

// Something that lurks in the dark with blinking eyes, shows itself, takes a deep breath, bursts out and is
// dazed, round and round: the vacuum cleaner. What its warning and its two blowers do to fighters is their
// own business. Colours and blinking run on each device.
class MapDragonMonster : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override { ResetMap(); }
    void step() override;
    void ResetMap() override;

private:
    void enter(MapDragonMonsterType next, void (MapDragonMonster::*show)(), float after);
    void HideMonster();
    void ShowMonster();
    void StorageMonster();
    void DizzyMonster();

    std::vector<Ref<Sprite>> _eyes;
    Ref<Sprite> _dragon, _dragonMouse;  // its body and its mouth
    Ref<Object> _objUpPower, _objUpPower2, _objWarning;
    Ref<Particles> _boomEffect, _dizzyEffect, _storageEffect;
    float _hideTime = 3, _showTime = 2, _storageTime = 4, _dizzyTime = 2;  // seconds of each state
    float _eyeTweenTime = 0.5f;                                            // of half a blink
    float _showMonsterTime = 1;                                            // of coming out of the dark

    MapDragonMonsterType _monsterType = MapDragonMonsterType::Hide;
    float _tempTime = 0;  // seconds in this state
};
