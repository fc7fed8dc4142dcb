#include "match/state/GameSetting.h"

#include "engine/assets/Resources.h"
#include "engine/physics/Physics.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "match/state/MapRebound.h"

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

void GameMapSetting::OnGameSetting() {
    for (const Ref<MapRebound>& rebound : _list)
        if (rebound) rebound->object().destroy();
    _list.clear();
}

bool GameMapSetting::SetPointEffector(Vec2 position) {
    MapRebound* free = nullptr;
    for (const Ref<MapRebound>& rebound : _list) {
        if (!rebound) continue;
        if (!rebound->object().isShown()) free = free ? free : rebound.get();
        else if (distance(rebound->object().position2(), position) < reach) return false;
    }
    if (!free) {
        Object* made = instantiate(resources().prefab("Prefabs/Duel/MapRebound"), Vec3(position));
        made->setName("MapRebound");
        free = made->get<MapRebound>();
        free->SetMapSetting(this);
        _list.emplace_back(free);
    }
    free->OnShow(position);
    return true;
}

void GameMapSetting::OnRecycle(MapRebound& rebound) {
    rebound.OnRecycle();
}

void GameHurtSetting::OnGameSetting() {
    GameManager::Instance()->isNotHurtSetting = IsOpen();
}

void GameDamageMulSetting::OnGameSetting() {
    GameManager::Instance()->damageMultiplier = slidervalue();
}
