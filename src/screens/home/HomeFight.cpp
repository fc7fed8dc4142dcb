#include "screens/home/HomeFight.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Picture.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "screens/showcase/PlayerSpine.h"

#include <algorithm>

namespace {

const Registered<HomeFight> registered("HomeFight");

constexpr int bright[] = {4, 5, 7, 8, 10, 12};  // of the suits' colours

const WeaponConfig::Weapon& rowOf(int weapon) {
    return ConfigsManager::getInstance().GetWeaponConfig().getWeapon(weapon);
}

const Picture& pictureOf(int weapon) {
    return *resources().get<Picture>(rowOf(weapon).SkillPath);
}

// Guns, what is carried before the chest, and what has a thick end behind the fist would hide his face when
// he strikes.
bool canSwing(int weapon) {
    constexpr float longestHandle = 70;  // behind the fist, in units of the picture
    const std::string& hold = rowOf(weapon).SpineAnimation;
    return (hold.empty() || hold == "shoulder") && pictureOf(weapon).origin().x <= longestHandle;
}

int otherThan(int color) {
    const int count = static_cast<int>(std::size(bright)), which = the<Random>().range(0, count);
    return bright[which] == color ? bright[(which + 1) % count] : bright[which];
}

}  // namespace

void HomeFight::describe(Fields& f) {
    f("_fighter", _fighter)("_opponent", _opponent)("_blow", _blow)("_room", _room)("_largest", _largest);
    f("_untilHit", _untilHit)("_untilJoy", _untilJoy)("_untilUp", _untilUp)("_untilNext", _untilNext);
}

void HomeFight::begin(int weapon) {
    _opponent->SetSkinData(0, -1, otherThan(_fighter->colorIndex));
    makeRoomFor(weapon);
    startRoutine(*this, fight(++_pair, canSwing(weapon)));
}

// With a long weapon he is smaller, so that it stays clear of the buttons when he winds up.
void HomeFight::makeRoomFor(int weapon) {
    constexpr float arm = 60;  // how far the fist gets behind him
    const Picture& picture = pictureOf(weapon);
    const float scale = std::min(_largest, _room / (arm + picture.size().x - picture.origin().x));
    _fighter->object().setLocalScale({scale, scale, 1});
}

Routine HomeFight::fight(int pair, bool swings) {
    while (pair == _pair) {
        if (swings) _fighter->PlayAnimation("swing", false);
        co_await seconds(_untilHit, true);
        _blow->play("blow");
        _opponent->PlayAnimation("fall", false);
        co_await seconds(_untilJoy, true);
        if (swings && pair == _pair) _fighter->PlayAnimation("cheer", false);
        co_await seconds(_untilUp, true);
        if (pair == _pair) _opponent->PlayAnimation(PlayerSpine::defaultAnimationName, true);
        co_await seconds(_untilNext, true);
    }
}
