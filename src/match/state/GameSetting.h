#pragma once
#include "engine/prelude.h"

#include <string>
#include <vector>

class MapRebound;

enum class GameSettingType { Gravity, Map, Hurt, NetworkGravity, NetworkMap, NetworkHurt, DamageMultiplier };

// A rule of the match that players switch, or set by a slider. The choice is stored as soon as it is made,
// and takes effect when a round begins or a paused one goes on. The toggle and the slider share one key, and
// each rule reads only one of them.
class GameSetting {
public:
    explicit GameSetting(std::string key);
    GameSetting(const GameSetting&) = delete;
    virtual ~GameSetting() = default;

    bool IsOpen() const { return _flag == 0; }
    float slidervalue() const { return _slider; }
    virtual void SetToggle(bool isOpen);
    virtual void SetSliderValue(float value);
    void SetTempFlag(int tempFlag) { _flag = tempFlag; }  // the host's choice, which is not stored here
    virtual void OnGameSetting() = 0;                     // at each round, and after a pause

private:
    std::string _key;
    int _flag;  // 0 on, 1 off, as it is stored
    float _slider;
};

// No gravity.
class GameGravitySetting : public GameSetting {
public:
    explicit GameGravitySetting(std::string key);
    void OnGameSetting() override;
    void SetDefualt();

private:
    void change(Vec2 gravity);
    Vec2 _default;
};

// Whoever falls onto the solid edge of a ring-out zone bounces off instead of being out.
class GameMapSetting : public GameSetting {
public:
    using GameSetting::GameSetting;
    void OnGameSetting() override;
    // False where one is at work already: the parts of a fighter land one after the other.
    bool SetPointEffector(Vec2 position);
    void OnRecycle(MapRebound& rebound);

private:
    std::vector<Ref<MapRebound>> _list;  // hidden ones are used again
};

// Blows push but don't hurt.
class GameHurtSetting : public GameSetting {
public:
    using GameSetting::GameSetting;
    void OnGameSetting() override;
};

class GameDamageMulSetting : public GameSetting {
public:
    using GameSetting::GameSetting;
    void OnGameSetting() override;
};
