#include "common/fights/ComputerDuel.h"

#include "common/fights/skipControlQuestions.h"
#include "engine/object/World.h"
#include "match/controls/ControlModeCtrl.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/RoundPreparation.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"
#include "profile/store/SettingSaveData.h"

namespace {

GamingPlayerManager& fighters() {
    return *GameBegin::GetInstance()->object().get<GamingPlayerManager>();
}

int oneOf(const std::vector<int>& ids, Random& dice) {
    return ids.at(static_cast<size_t>(dice.range(0, static_cast<int>(ids.size()))));
}

void putOn(int id, Suit& suit) {
    if (id != 0) suit.SetAvatarAndDressIndex(id);
}

}  // namespace

ComputerDuel::ComputerDuel(const Settings& settings, Until until)
    : _settings(settings), _app({.assets = "assets", .store = {}, .seed = settings.seed}),
      _dice(~settings.seed), _match(&Object::make("GameManager").add<GameManager>()) {
    skipControlQuestions();
    _match->duelType = settings.people() == 1 ? Duel::DuelType::One : Duel::DuelType::Two;
    _match->duelData = &_chosen;
    putOn(settings.suits[0], _chosen.player1Suit);
    putOn(settings.suits[1], _chosen.player2Suit);
    if (settings.isTeamBattle()) seatTeams();
    if (settings.people() > 0) UI::ControlModeCtrl::SelectControllerType(drawnControls());
    choose();
    _match->startDuel();
    the<World>().load("duel");
    while (_match->round == 0) _app.step();
    letComputersSteer();
    keepSkills();
    while (until == Until::go && _match->IsGameReadying) step();
}

// Two teams, or everybody for himself.
void ComputerDuel::seatTeams() {
    _match->duelType = Duel::DuelType::TeamBattle;
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    _match->duelData = &*teams.teamBattleDuelData;
    const int count = static_cast<int>(_settings.fighters), kind = _dice.range(0, 3);
    const auto typeOf = [&](int place) {
        if (place < static_cast<int>(_settings.beginners))
            return place == 0 ? TeamBattlePlayerType::Player1 : TeamBattlePlayerType::Player2;
        return place < count ? TeamBattlePlayerType::AI_Normal : TeamBattlePlayerType::None;
    };
    for (int place = 0; place < 4; ++place) {
        teams.SetPlayerType(place, typeOf(place));
        teams.SetPlayerTeam(place, kind == 0 || count == 2 ? place : kind == 1 ? place % 2 : place / 2);
    }
    GameSettingHelper& rules = GameSettingHelper::Instance();
    rules.gravity.SetToggle(_settings.switches.noGravity);
    rules.map.SetToggle(_settings.switches.rebound);
    rules.hurt.SetToggle(_settings.switches.noDamage);
}

// Now and then the map or a weapon stays, for then it is reset in place of being made anew.
void ComputerDuel::choose() {
    const auto drawn = [&](int wish, int before, const std::vector<int>& all) {
        if (wish != 0) return wish;
        return before != 0 && _dice.range(0, 3) == 0 ? before : oneOf(all, _dice);
    };
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    _chosen.map = drawn(_settings.map, _chosen.map, allMaps());
    teams.SelectMap(_chosen.map);
    for (size_t i = 0; i < _settings.fighters; ++i) {
        const int place = static_cast<int>(i);
        teams.SetWeaponByUIPlayerIndex(
            place, drawn(_settings.weapons[i], teams.uiTeamPlayerData(place).weaponID, allWeapons()));
    }
    _chosen.player1Weapon = teams.uiTeamPlayerData(0).weaponID;
    _chosen.player2Weapon = teams.uiTeamPlayerData(1).weaponID;
}

// Buttons are only for who plays alone.
ControllerType ComputerDuel::drawnControls() {
    if (_dice.range(0, 2)) return ControllerType::TwoHand;
    return _dice.range(0, 2) ? ControllerType::LeftHand : ControllerType::RightHand;
}

void ComputerDuel::letComputersSteer() {
    for (size_t i = _settings.people(); i < _settings.fighters; ++i)
        fighter(i).playerDirection->letComputerSteer(_settings.levels[i]);
}

void ComputerDuel::step() {
    const bool wasReadying = _match->IsGameReadying;
    _settings.people() > 0 ? stepInPictures() : _app.step();
    if (wasReadying && !_match->IsGameReadying) {
        nudge();
        seatPeople();
    }
    if (_beginners && !_match->IsGameReadying) _beginners->step();
}

// A weapon whose fighter has buttons waits for one, and nobody presses it. He himself steers on as ever.
void ComputerDuel::keepSkills() {
    for (size_t i = 0; i < _settings.keepsSkill.size(); ++i) {
        PlayerDirection& driver = *fighter(i).playerDirection;
        if (!_settings.keepsSkill[i] || driver.usesButtons()) continue;
        driver.setButtons(true);
        fighter(i).object().getBelow<Game::NewWeaponBase>(Hidden::include)->SetControllerType();
        driver.setButtons(false);
    }
}

void ComputerDuel::seatPeople() {
    if (_settings.hasContender)
        _contender.emplace(fighter(0), fighter(1), !_settings.keepsSkill[0], _dice.next());
    if (_settings.beginners == 0) return;
    _beginners.emplace(_dice.next());
    for (size_t i = 0; i < _settings.fighters; ++i) _beginners->add(fighter(i), i < _settings.beginners);
}

// Fingers come between steps, so what people see and touch has its own rate. "Go" comes with a picture.
void ComputerDuel::stepInPictures() {
    const Clock& clock = the<Clock>();
    const long before = clock.steps();
    const bool wasReadying = _match->IsGameReadying;
    while (clock.steps() == before && !clock.stopped() && _match->IsGameReadying == wasReadying) {
        if (_beginners) _beginners->picture();
        if (_contender) _contender->picture();
        _app.frame(1.0f / Hands::perSecond);
    }
}

// No two rounds start alike.
void ComputerDuel::nudge() {
    for (size_t i = 0; i < _settings.fighters; ++i) {
        const float up = _dice.range(0.0f, 1.0f), aside = _dice.range(-1.0f, 1.0f);
        const Vec2 by(aside, up);
        for (Body* body : fighter(i).object().allBelow<Body>()) body->setVelocity(by);
    }
}

// Players look at the result for a while, and computers go on fighting behind it.
void ComputerDuel::goOn() {
    if (_beginners) _beginners->letGo();
    if (_contender) _contender->letGo();
    for (int looked = _dice.range(50, 300); looked > 0; --looked) _app.step();
    choose();
    GameEndCtrl::of(fighters())->RestGame();
    while (_match->IsGameEnd) _app.step();
    keepSkills();
}

PlayerRoot& ComputerDuel::fighter(size_t i) const {
    return *fighters().playerRoots.at(i);
}

int ComputerDuel::weapon(size_t fighter) const {
    return fighters().looks.at(fighter).weapon;
}

int ComputerDuel::team(size_t fighter) const {
    const int index = static_cast<int>(fighter);
    return _settings.isTeamBattle() ? TeamBattleManager::GetInstance().GetTeamID(index) : index;
}

std::vector<int> ComputerDuel::allWeapons() {
    std::vector<int> ids;
    const auto& weapons = ConfigsManager::getInstance().GetWeaponConfig().weapons;
    for (size_t id = 1; id < weapons.size(); ++id)
        if (!weapons[id].isDisable) ids.push_back(static_cast<int>(id));
    return ids;
}

std::vector<int> ComputerDuel::allMaps() {
    std::vector<int> ids;
    for (const MapConfig::Map& map : ConfigsManager::getInstance().GetMapConfig().maps)
        if (RoundPreparation::isPlayable(map.id)) ids.push_back(map.id);
    return ids;
}
