#include "match/state/GameSettingHelper.h"

#include "match/state/GameManager.h"

void GameSettingHelper::OnAllGameSetting() {
    using enum GameSettingType;
    const auto apply = [this](std::initializer_list<GameSettingType> types) {
        for (const GameSettingType type : types) of(type).OnGameSetting();
    };
    if (GameManager::Instance()->duelType == Duel::DuelType::NetworkTwo)
        apply({NetworkGravity, NetworkMap, NetworkHurt});
    else apply({Gravity, Map, Hurt, DamageMultiplier});
}

// Edges ask for their switch whenever somebody lands on them, and a rebound that is at work goes on.
void GameSettingHelper::OnPauseOver() {
    if (GameManager::Instance()->duelType != Duel::DuelType::TeamBattle) return;
    gravity.OnGameSetting();
    hurt.OnGameSetting();
    damageMultiplier.OnGameSetting();
}

GameSetting& GameSettingHelper::of(GameSettingType type) {
    switch (type) {
        case GameSettingType::Gravity: return gravity;
        case GameSettingType::Map: return map;
        case GameSettingType::Hurt: return hurt;
        case GameSettingType::DamageMultiplier: return damageMultiplier;
        case GameSettingType::NetworkGravity: return networkGravity;
        case GameSettingType::NetworkMap: return networkMap;
        case GameSettingType::NetworkHurt: return networkHurt;
    }
    throw std::logic_error("a game setting of no type");
}
