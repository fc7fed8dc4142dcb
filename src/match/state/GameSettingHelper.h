#pragma once
#include "match/state/GameSetting.h"

// All rules that players can switch. Those of team battles are applied here; a network match has three of its
// own, which the host applies on every device. No other duel knows any.
class GameSettingHelper {
public:
    static GameSettingHelper& Instance() { return the<GameSettingHelper>(); }

    void OnAllGameSetting();  // at each round
    // What was switched in the pause of a team battle. It can't wait for the next round: one without damage
    // may never end.
    void OnPauseOver();
    // Nothing when that type is of another class.
    template <class Setting> Setting* get(GameSettingType type) { return dynamic_cast<Setting*>(&of(type)); }

    GameGravitySetting gravity{"GameGravitySetting"};
    GameMapSetting map{"GameMapSetting"};
    GameHurtSetting hurt{"GameHurtSetting"};
    GameDamageMulSetting damageMultiplier{"GameDamageMulSetting"};
    GameGravitySetting networkGravity{"GameNetworkGravitySetting"};
    GameMapSetting networkMap{"GameNetworkMapSetting"};
    GameHurtSetting networkHurt{"GameNetworkHurtSetting"};

private:
    GameSetting& of(GameSettingType type);
};
