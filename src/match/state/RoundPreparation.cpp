#include "match/state/RoundPreparation.h"

#include "engine/assets/Resources.h"
#include "match/state/TeamBattleManager.h"
#include "profile/common/RandomUtil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/config/MapConfig.h"
#include "profile/economy/DuelWeaponManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;
using Skin::RandomSkinType;

namespace {

Common::SettingSaveData& settings() {
    return *UserDataManager::GetInstance().settingSaveData;
}

// In light blue, or in the red of newcomers when the player is light blue himself.
Suit unknownOpponent(const Suit& player) {
    constexpr int lightBlue = 4;
    return {0, 0, player.skinIndex == lightBlue ? Global::player1DefaultColor : lightBlue};
}

Suit chosenOrDrawn(Suit chosen, RandomSkinType from, const Suit* other = nullptr) {
    if (chosen.avatarIndex == 0) chosen.RandomSuitInUnlock(from, other);
    return chosen;
}

}  // namespace

// No page has handed over a record when the game was started with the match scene.
template <class Data> Data& RoundPreparation::chosenOr(Data& last) {
    if (Data* chosen = dynamic_cast<Data*>(_match.duelData)) return *chosen;
    _match.duelData = &last;
    return last;
}

void RoundPreparation::prepare() {
    switch (_match.duelType) {
        case DuelType::One:
        case DuelType::Two: prepairFunPattern(); break;
        case DuelType::Rank: prepairRankPattern(); break;
        case DuelType::Level: prepairLevelPattern(); break;
        case DuelType::TeamBattle: prepairTeamPattern(); break;
        case DuelType::NetworkTwo: return PrepairNetworkPattern();
        case DuelType::Lead: break;
    }
    if (isPlayable(_match.map)) return;
    std::vector<int> playable;
    for (const MapConfig::Map& map : ConfigsManager::getInstance().GetMapConfig().maps)
        if (isPlayable(map.id)) playable.push_back(map.id);
    _match.map = RandomUtil::RandomIntList({}, playable);
}

bool RoundPreparation::isPlayable(int map) {
    return map > 0 && !ConfigsManager::getInstance().GetMapConfig().GetMap(map).isDisable;
}

int RoundPreparation::chosenMap(int chosen) const {
    return isPlayable(chosen) ? chosen : MapSelectManager::GetInstance().GetRandomMap(_match.duelType, true);
}

void RoundPreparation::takeControls() {
    _match.LeftUser = settings().isLeftCtrl;
    _match.controllerType = settings().controllerType;
}

void RoundPreparation::prepairFunPattern() {
    const bool alone = _match.duelType == DuelType::One;
    Duel::FunPatternDuelData& chosen =
        chosenOr(alone ? settings().funDuelData : settings().twoPlayerFunDuelData);
    ++_match.round;
    _match.isOnePlayer = alone;
    if (alone) _match.AiLevel = chosen.aiLevel = Game::AILevelUtil::GetAILevel(chosen.aiLevel);
    _match.map = chosenMap(chosen.map);
    _match.RandomSameWeapon = chosen.isMirrorMode;
    takeControls();

    _match.weaponB = chosen.player1Weapon;
    _match.weaponR = chosen.player2Weapon;
    if (const int bought = std::exchange(Weapon::WeaponManager::getInstance().tempRandomID, 0)) {
        _match.weaponB = bought;
        if (chosen.isMirrorMode) _match.weaponR = bought;  // the same for both
    }

    const auto drawIfOpen = [](Suit& suit, RandomSkinType from, const Suit& other) {
        if (suit.avatarIndex == 0 && suit.dressIndex == 0) suit.RandomSuitInUnlock(from, &other);
    };
    _match.player1Suit = chosen.player1Suit;
    _match.player2Suit = chosen.player2Suit;
    drawIfOpen(_match.player1Suit, alone ? RandomSkinType::PlayerOneSingle : RandomSkinType::PlayerOneDouble,
               _match.player2Suit);
    drawIfOpen(_match.player2Suit, alone ? RandomSkinType::PlayerOneAI : RandomSkinType::PlayerTwoDouble,
               _match.player1Suit);
}

void RoundPreparation::prepairRankPattern() {
    const Duel::RankPatternDuelData& chosen = chosenOr(settings().rankDuelData);
    ++_match.round;
    takeControls();
    _match.isOnePlayer = true;
    if (_match.round == 1)
        _match.player1Suit =
            chosenOrDrawn(chosen.player1Suit, RandomSkinType::RankModel, &_match.player2Suit);
    _match.AiLevel = Rank::RankManager::getInstance().getRankAI();
    _match.map = Map::MapManager::GetInstance().getRandomMap();
}

void RoundPreparation::rankSet() {
    _match.player1Suit =
        chosenOrDrawn(chosenOr(settings().rankDuelData).player1Suit, RandomSkinType::RankModel);
    _match.player2Suit = unknownOpponent(_match.player1Suit);
    _match.player2Suit.RandomSuitInUnlock(RandomSkinType::None, &_match.player1Suit);
    _match.weaponB = Weapon::DuelWeaponManager::getInstance().getRankWeapon();
    _match.weaponR = Weapon::WeaponManager::getInstance().getRandomInAllWeapon();
}

void RoundPreparation::prepairLevelPattern() {
    if (std::exchange(_match.isRevival, false)) return;
    Duel::LevelPatternDuelData& chosen = chosenOr(settings().levelDuelData);
    takeControls();
    _match.isOnePlayer = true;
    if (chosen.IsResumeArchive()) {
        const auto& archive = *Level::ChapterManager::getInstance().getLevelArchive();
        if (archive.isBegun()) return goOnFrom(archive);
        chosen.isResumeArchive = false;  // he picks a weapon first
        _match.round = archive.level - 1;
    }

    const ChapterConfig::Chapter& chapter = Level::ChapterManager::getInstance().getChapter(chosen.chapterId);
    ++_match.round;
    _match.map = RandomUtil::RandomIntList({}, chapter.map);
    _match.weaponR = RandomUtil::RandomIntList({}, chapter.weaponAI);
    _match.player1Suit = chosenOrDrawn(chosen.player1Suit, RandomSkinType::LevelModel);
    _match.player2Suit = unknownOpponent(_match.player1Suit);
    _match.player2Suit.RandomSuitByChapter(chapter);
    _match.AiLevel = chapter.aiLevel;
}

void RoundPreparation::goOnFrom(const Level::LevelSaveData::LevelArchive& archive) {
    _match.map = archive.map;
    _match.weaponB = archive.player1Weapon;
    _match.weaponR = archive.player2Weapon;
    _match.AiLevel = archive.aiLevel;
    _match.round = archive.level;
    _match.player1Suit = archive.player1Suit;
    _match.player2Suit = archive.player2Suit;
}

void RoundPreparation::prepairTeamPattern() {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    TeamDuelData& chosen = chosenOr(*teams.teamBattleDuelData);
    ++_match.round;
    _match.isOnePlayer = teams.OnlyOnePlayer();
    _match.map = chosenMap(chosen.map);
    takeControls();
    _match.player1Suit = *chosen.getPlayer1Suit();
    _match.player2Suit = *chosen.getPlayer2Suit();
}

// The host has drawn everything for both devices. Weapons are handed out from the same record.
void RoundPreparation::PrepairNetworkPattern() {
    ++_match.round;
    _match.isOnePlayer = true;
    takeControls();
    const auto* drawn = dynamic_cast<Duel::NetworkDuelData*>(_match.duelData);
    if (!drawn) return logError("a duel over the network has no record of its own");
    _match.map = drawn->duelMapId;
    _match.weaponB = drawn->player1Weapon;
    _match.weaponR = drawn->player2Weapon;
    _match.player1Suit = drawn->player1DuelSuit;
    _match.player2Suit = drawn->player2DuelSuit;
}
