#include "screens/showcase/PlayerSpine.h"

#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "match/state/paint.h"
#include "profile/common/AudioManager.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/config/Suit.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/showcase/Puppet.h"
#include "screens/showcase/PuppetPart.h"

#include <utility>

using Duel::DuelType;
using Skin::SkinManager;

namespace {

const Registered<PlayerSpine> registered("PlayerSpine");

constexpr int wholeSuit = 3;  // in the avatar table
constexpr int colors = static_cast<int>(std::size(Global::ColorConfig::skinColors));

const AvatarConfig::Avatar& avatar(int id) {
    return ConfigsManager::getInstance().GetAvatarConfig().getAvatar(id);
}

const WeaponConfig::Weapon& weapon(int id) {
    return ConfigsManager::getInstance().GetWeaponConfig().getWeapon(id);
}

const Suit& ownSuit() {
    const UserDataManager& profile = UserDataManager::GetInstance();
    const Common::SettingSaveData& chosen = *profile.settingSaveData;
    const Ref<GameManager>& match = GameManager::Instance();
    switch (match ? match->duelType : DuelType::One) {
        case DuelType::Two: return chosen.twoPlayerFunDuelData.player1Suit;
        case DuelType::Rank: return chosen.rankDuelData.player1Suit;
        case DuelType::Level: return chosen.levelDuelData.player1Suit;
        case DuelType::NetworkTwo: return *profile.networkDuelData.PlayerSuit;
        default: return chosen.funDuelData.player1Suit;
    }
}

}  // namespace

void PlayerSpine::describe(Fields& f) {
    f("cloth", _cloth)("weapon", _held)("color", _color)("animation", _animation);
    f("isAllSpineColor", isAllSpineColor)("_skeletonGraphic", _skeletonGraphic)("_weapon", _weapon);
    f("_touched", _touched);
    f.operation("changeColor", &PlayerSpine::changeColor);
    f.operation("PlayAnimation", &PlayerSpine::PlayAnimation);
}

void PlayerSpine::created() {
    _defaultColor = Suit::GetSkinColor(0);
    SetSkinData(_cloth, _held, _color);
    if (!_animation.empty()) PlayAnimation(_animation, true);
}

// Only who is seen keeps his colour from others.
void PlayerSpine::enabled() {
    if (_tookColor) SkinManager::getInstance().useSkinColor(colorIndex);
}

void PlayerSpine::disabled() {
    freeColor();
}

// ---- what he wears

void PlayerSpine::SetHeadSkinData(int headID) {
    _head = headID;
}

void PlayerSpine::SetClothSkinData(int clothID) {
    _cloth = clothID;
    if (clothID < 0) return;
    const bool whole = avatar(clothID).pos == wholeSuit;
    if (whole && _isDefaultSkin) _head = -1;
    _isDefaultSkin = !whole;
}

void PlayerSpine::SetWeaponSkinData(int weaponID) {
    _held = weaponID;
    if (weaponID < 0) return;
    const std::string& pose = weapon(weaponID).SpineAnimation;
    PlayAnimation(pose.empty() ? defaultAnimationName : pose, true);
}

void PlayerSpine::UpdatePlayerSkin() {
    const int head = _head < 0 && !_isDefaultSkin ? _cloth : _head;
    for (PuppetPart* part : object().allBelow<PuppetPart>(Hidden::include)) part->wear(_cloth, head);
    _weapon->picture = _held < 0 ? nullptr : resources().get<Picture>(weapon(_held).SkillPath);
    // A random one has a question mark on it, which is not to be read backwards.
    _weapon->flipY = _held == 0 && object().affine().area() < 0;
}

void PlayerSpine::SetSkinData(int clothID, int weaponID, int colorID) {
    SetClothSkinData(clothID);
    SetWeaponSkinData(weaponID);
    UpdatePlayerSkin();
    SetColor(colorID);
}

void PlayerSpine::wear(const Suit& suit, int weaponID) {
    SetHeadSkinData(suit.avatarIndex);
    SetClothSkinData(suit.dressIndex);
    SetWeaponSkinData(weaponID);
    UpdatePlayerSkin();
    takeColor(suit.skinIndex);
}

// ---- his colour

void PlayerSpine::SetColor(int colorID) {
    if (colorID > 0 && colorID != colorIndex) takeColor(colorID);
    else if (_isDefaultSkin) UpdateDefaultColor(_defaultColor);
}

void PlayerSpine::takeColor(int colorID) {
    if (counts()) freeColor();
    colorIndex = colorID;
    _tookColor = true;
    if (counts()) SkinManager::getInstance().useSkinColor(colorID);
    UpdateDefaultColor(Suit::GetSkinColor(colorID));
}

void PlayerSpine::takeOwnColor() {
    takeColor(ownSuit().skinIndex);
}

void PlayerSpine::freeColor() const {
    if (_tookColor) SkinManager::getInstance().unuseSkinColor(colorIndex);
}

void PlayerSpine::UpdateDefaultColor(Color color) {
    _defaultColor = color;
    const Color paint = paintOf(color), rest = isAllSpineColor ? paint : Color();
    for (PuppetPart* part : object().allBelow<PuppetPart>(Hidden::include)) part->paint(paint, rest);
}

void PlayerSpine::changeColor() {
    if (the<NetworkDuels>().isPlayerReady()) return;
    int next = colorIndex;
    do next = (next + 1) % colors;
    while (SkinManager::getInstance().isSkinColorUsed(next) && next != colorIndex);
    if (onColorChanged) onColorChanged(next);
    Audio::AudioManager::Instance().PlayAudioEffect("click");
    takeColor(next);
}

void PlayerSpine::SetSpineRaycast(bool raycast) {
    _touched->touchable = raycast;
}

void PlayerSpine::PlayAnimation(const std::string& animationName, bool isLoop) {
    if (_skeletonGraphic->knows(animationName)) _skeletonGraphic->play(animationName, isLoop);
}
