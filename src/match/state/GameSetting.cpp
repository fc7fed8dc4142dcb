#include "match/state/GameSetting.h"

#include "engine/assets/Resources.h"
#include "engine/physics/Physics.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"

namespace {
constexpr float reach = 3;  // units from one rebound to the next
}

GameSetting::GameSetting(std::string key)
    : _key(std::move(key)), _flag(the<Preferences>().getInt(_key, 1)),
      _slider(the<Preferences>().getFloat(_key, 1)) {}

void GameSetting::SetToggle(bool isOpen) {
    _flag = isOpen ? 0 : 1;
    the<Preferences>().setInt(_key, _flag);
}

void GameSetting::SetSliderValue(float value) {
    _slider = value;
    the<Preferences>().setFloat(_key, value);
}

GameGravitySetting::GameGravitySetting(std::string key)
    : GameSetting(std::move(key)), _default(the<Physics>().gravity()) {}

void GameGravitySetting::OnGameSetting() {
    change(IsOpen() ? Vec2() : _default);
}

void GameGravitySetting::SetDefualt() {
    change(_default);
}

// Several settings change the same gravity, so what counts is the one in force.
void GameGravitySetting::change(Vec2 gravity) {
    if (the<Physics>().gravity() != gravity) the<Physics>().setGravity(gravity);
}

bool GameMapSetting::SetPointEffector(Vec2 position) {
    Object* hidden = nullptr;
    for (const Ref<Object>& rebound : _rebounds) {
        if (!rebound) continue;
        if (!rebound->isShown()) hidden = rebound.get();
        else if (distance(rebound->position2(), position) < reach) return false;
    }
    if (hidden) {
        hidden->setPosition(position);
        hidden->show();
        return true;
    }
    const Object* made = resources().prefab("Prefabs/Duel/MapRebound");
    if (!made) return true;
    Object* rebound = instantiate(made, Vec3(position));
    rebound->setName("MapRebound");
    _rebounds.emplace_back(rebound);
    return true;
}

void GameHurtSetting::OnGameSetting() {
    GameManager::Instance()->isNotHurtSetting = IsOpen();
}

void GameDamageMulSetting::OnGameSetting() {
    GameManager::Instance()->damageMultiplier = slidervalue();
}
