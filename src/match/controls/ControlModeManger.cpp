#include "match/controls/ControlModeManger.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/store/Preferences.h"
#include "match/controls/ControlModeCtrl.h"

using Duel::DuelType;

namespace {

// Nothing for kinds that never ask.
std::string keyOf(DuelType type) {
    const auto named = [](const char* name) { return std::string("ControlModeManger") + name; };
    switch (type) {
        case DuelType::One: return named("One");
        case DuelType::Two: return named("Two");
        case DuelType::Rank: return named("Rank");
        case DuelType::Level: return named("Level");
        case DuelType::TeamBattle: return named("TeamBattle");
        default: return {};
    }
}

}  // namespace

namespace Game {

bool ControlModeManger::IsShowed(DuelType type) {
    const std::string key = keyOf(type);
    if (key.empty() || IsShowedNotChange(type)) return true;
    the<Preferences>().setInt(key, 1);
    return false;
}

bool ControlModeManger::IsShowedNotChange(DuelType type) const {
    const std::string key = keyOf(type);
    return !key.empty() && the<Preferences>().getInt(key) != 0;
}

void ControlModeManger::ShowView(std::function<void(int)> closeCallback, bool /*isGuide*/) {
    const Object* dialog = resources().prefab("Prefabs/UI/Dialog/ControlModeDialog");
    Object* layer = the<World>().findTagged("ToastUI");
    instantiate(dialog, layer)->get<UI::ControlModeCtrl>()->closeCallback = std::move(closeCallback);
}

}  // namespace Game
