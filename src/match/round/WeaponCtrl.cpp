#include "match/round/WeaponCtrl.h"

#include "match/controls/TwoHandController.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponManager.h"
#include "match/weapons/WeaponObject.h"
#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/DuelWeaponManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/NetworkDuelData.h"

using Duel::DuelType;
using Weapon::RandomWeaponType;
using Weapon::WeaponManager;

namespace {

const Registered<WeaponCtrl> registered("WeaponCtrl");

// Ids come from stored records too; one that this game doesn't have is drawn anew.
bool isWeapon(int id) {
    return id > 0 && static_cast<size_t>(id) < ConfigsManager::getInstance().GetWeaponConfig().weapons.size();
}

int chosenOrDrawn(int chosen, RandomWeaponType from, bool isForceRandom) {
    return isWeapon(chosen) ? chosen : WeaponManager::getInstance().GetRandomWeapon(from, isForceRandom);
}

}  // namespace

void WeaponCtrl::chooseWeapon(const std::function<void()>& onInterrupted, std::function<void()> onFinished) {
    _onFinished = std::move(onFinished);
    switch (GameManager::Instance()->duelType) {
        case DuelType::One:
        case DuelType::Two: prepairFunPattern(); break;
        case DuelType::Rank: prepairRankPattern(); break;
        case DuelType::TeamBattle: return prepairTeamBattlePattern();
        case DuelType::Level: return prepairLevelPattern(onInterrupted);
        case DuelType::NetworkTwo: return prepairNetworkPattern();
        default: return;
    }
    _onFinished();
}

void WeaponCtrl::setWeapon() {
    const GameManager& match = *GameManager::Instance();
    const auto orDrawn = [](int stored) {
        return isWeapon(stored) ? stored : WeaponManager::getInstance().getRandomInAllWeapon();
    };
    active(0, chosenOrDrawn(match.weaponB, RandomWeaponType::PlayerOneSingle, false), true);
    active(1, orDrawn(match.weaponR), false);
}

void WeaponCtrl::prepairFunPattern() {
    const GameManager& match = *GameManager::Instance();
    const bool alone = match.duelType == DuelType::One;
    const int first = chosenOrDrawn(
        match.weaponB, alone ? RandomWeaponType::PlayerOneSingle : RandomWeaponType::PlayerOneDouble, true);
    const bool isMirror = match.RandomSameWeapon && !isWeapon(match.weaponB) && !isWeapon(match.weaponR);
    const int second =
        isMirror ? first
                 : chosenOrDrawn(match.weaponR,
                                 alone ? RandomWeaponType::PlayerOneAI : RandomWeaponType::PlayerTwoDouble,
                                 !alone);
    active(0, first, true);
    active(1, second, false);
    forgetSurprises();
}

void WeaponCtrl::prepairRankPattern() {
    active(0, Weapon::DuelWeaponManager::getInstance().getRankWeapon(), true);
    active(1, WeaponManager::getInstance().getRandomInAllWeapon(), false);
}

IChapterWeaponPicker* WeaponCtrl::picker() {
    if (_chapterWeaponPicker) return _chapterWeaponPicker.get();
    Object* shown = screens().OnShow("Prefabs/UI/SlotWeaponPicker");
    IChapterWeaponPicker* made = shown ? shown->get<IChapterWeaponPicker>() : nullptr;
    if (!made) return nullptr;
    made->chooseWeaponEvent.add(this, &WeaponCtrl::onChapterWeaponChoose);
    _chapterWeaponPicker = made;
    return made;
}

void WeaponCtrl::prepairLevelPattern(const std::function<void()>& onInterrupted) {
    onInterrupted();
    IChapterWeaponPicker* choice = picker();
    if (!choice) return;
    dynamic_cast<Component*>(choice)->object().show();
    choice->RandomWeapon();
}

void WeaponCtrl::onChapterWeaponChoose(int weaponNum) {
    GameManager::Instance()->weaponB = weaponNum;
    setWeapon();
    _onFinished();
    if (_chapterWeaponPicker) dynamic_cast<Component*>(_chapterWeaponPicker.get())->object().hide();
}

void WeaponCtrl::prepairTeamBattlePattern() {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    const std::vector<int> chosen = teams.GetPlayerWeaponList();
    teams.teamBattleWeaponArray = {};
    for (size_t i = 0; i < std::min(chosen.size(), teams.teamBattleWeaponArray.size()); ++i) {
        const TeamPlayerData& fighter = teams.duelTeamPlayerDatas[i];
        const auto pool = static_cast<RandomWeaponType>(static_cast<int>(RandomWeaponType::TeamPlayerOne) +
                                                        fighter.uiPlayerIndex);
        const int weapon = chosenOrDrawn(chosen[i], pool, i < 2 && fighter.isHuman());
        teams.teamBattleWeaponArray[i] = weapon;
        active(static_cast<int>(i), weapon, teams.OnlyOnePlayer() && fighter.isHuman());
    }
    forgetSurprises();
}

// A weapon that was won comes up first. Once a player holds it, it is drawn like all others. Players are the
// first two fighters at most.
void WeaponCtrl::forgetSurprises() const {
    const GamingPlayerManager& fighters = *object().get<GamingPlayerManager>();
    for (const size_t i : {0, 1})
        if (!fighters.playerRoots.at(i)->playerDirection->isComputer())
            WeaponManager::getInstance().RemoveForceRandomWeapon(fighters.looks[i].weapon);
}

// On the host, who has drawn them for both. Each device ties the skill button to its own player's weapon.
void WeaponCtrl::prepairNetworkPattern() {
    const auto* drawn = dynamic_cast<Duel::NetworkDuelData*>(GameManager::Instance()->duelData);
    if (!drawn) return;
    active(0, drawn->player1DuelWeaponID, false);
    active(1, drawn->player2DuelWeaponID, false);
}

void WeaponCtrl::active(int fighter, int weaponNum, bool isMainPlayer) {
    if (fighter == 0) analytics().currentWeapon = weaponNum;
    if (fighter == 1) analytics().currentWeaponR = weaponNum;
    object().get<GamingPlayerManager>()->looks.at(static_cast<size_t>(fighter)).weapon = weaponNum;
    WeaponObject* weapon = Game::NewWeaponManager::instance().ActivePlayerWeapon1(
        weaponNum, fighter + 1, [this](WeaponObject& made, int index) { SetWeaponColor(made, index); });
    // A skill that ends only now, a giant's for one, takes back what it did to a body that has been put in
    // its place already.
    PlayerRoot& bearer = *object().get<GamingPlayerManager>()->playerRoots.at(static_cast<size_t>(fighter));
    bearer.ResetLocalPositionAndRotate();
    if (!isMainPlayer) return;
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.weapon = weapon;
    buttons.SetSkillIcon(weaponNum);
}

void WeaponCtrl::SetWeaponColor(WeaponObject& weapon, int fighter) const {
    const GameManager& match = *GameManager::Instance();
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    int color = 0;
    if (match.duelType == DuelType::TeamBattle)
        color = TeamBattleManager::TransformColorIndex(teams.GetTeamID(fighter));
    else if (fighter < 2) color = (fighter == 0 ? match.player1Suit : match.player2Suit).skinIndex;
    weapon.SetWeaponColor(Suit::GetSkinColor(color), color);
}
