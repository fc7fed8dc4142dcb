#include "screens/home/HeroSuitCtrl.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Picture.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/showcase/PlayerSpine.h"

namespace {

const Registered<UI::MainUI::HeroSuitCtrl> registered("HeroSuitCtrl");

constexpr int knight = 46, fryingPan = 76;      // a good pair as long as there is no other
constexpr int bright[] = {4, 5, 7, 8, 10, 12};  // of the suits' colours

// Some are in the tables before they have a picture.
bool isDrawn(const std::string& picture) {
    return !resources().file(picture, {".svg", ".png"}).empty();
}

bool canWear(int suit) {
    return isDrawn(fmt::format("Suit/hero{0}/head_{0}", suit));
}

// Guns, what is carried before the chest, and what has a thick end behind the fist would hide his face when he strikes.
bool canSwing(int weapon) {
    constexpr float longestHandle = 70;  // behind the fist, in units of the picture
    const WeaponConfig::Weapon& row = ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weapon);
    return (row.SpineAnimation.empty() || row.SpineAnimation == "shoulder") && isDrawn(row.SkillPath) &&
           resources().get<Picture>(row.SkillPath)->origin().x <= longestHandle;
}

int otherThan(int color) {
    const int count = static_cast<int>(std::size(bright)), which = the<Random>().range(0, count);
    return bright[which] == color ? bright[(which + 1) % count] : bright[which];
}

template <class Draw> int drawOne(Draw draw, bool (*fits)(int), int otherwise) {
    for (int tries = 0; tries < 50; ++tries)
        if (const int id = draw(); id > 0 && fits(id)) return id;
    return otherwise;
}

}  // namespace

namespace UI::MainUI {

void HeroSuitCtrl::describe(Fields& f) {
    f("_playerSpine", _playerSpine)("_opponent", _opponent)("_blow", _blow);
    f("_untilHit", _untilHit)("_untilJoy", _untilJoy)("_untilUp", _untilUp)("_untilNext", _untilNext);
    f.operation("ShowModel", &HeroSuitCtrl::ShowModel);
}

void HeroSuitCtrl::ShowModel() {
    const int skin =
        drawOne([] { return Skin::SkinManager::getInstance().GetRandomUnlockHeroSkin(); }, canWear, knight);
    const int weapon = drawOne(
        [] { return Weapon::WeaponManager::getInstance().GetRandomUnlockGoldWeapon(); }, canSwing, fryingPan);
    const int color = UserDataManager::GetInstance().settingSaveData->funDuelData.player1Suit.skinIndex;
    _playerSpine->SetSkinData(skin, weapon, color);
    _opponent->SetSkinData(0, -1, otherThan(color));
    startRoutine(*this, fight(++_pair));
}

Routine HeroSuitCtrl::fight(int pair) {
    while (pair == _pair) {
        _playerSpine->PlayAnimation("swing", false);
        co_await seconds(_untilHit, true);
        _blow->play("blow");
        _opponent->PlayAnimation("fall", false);
        co_await seconds(_untilJoy, true);
        _playerSpine->PlayAnimation("cheer", false);
        co_await seconds(_untilUp, true);
        _opponent->PlayAnimation(PlayerSpine::defaultAnimationName, true);
        co_await seconds(_untilNext, true);
    }
}

}  // namespace UI::MainUI
