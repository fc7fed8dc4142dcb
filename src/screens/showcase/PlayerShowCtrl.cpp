#include "screens/showcase/PlayerShowCtrl.h"

#include "engine/store/Language.h"
#include "profile/common/MaskWordManager.h"
#include "profile/config/Suit.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/store/UserDataManager.h"
#include "screens/showcase/PlayerName.h"

#include <algorithm>
#include <utility>

using Game::AILevelUtil;

namespace {

const Registered<UI::MainUI::PlayerShowCtrl> registered("PlayerShowCtrl");

constexpr int levelsOfAKind = 3;

// "Player 1" in any language: somebody who never typed a name. In another language he is called anew.
bool isNobody(const std::string& name, const std::string& key) {
    const Language& language = the<Language>();
    const std::vector<std::string> all = language.all();
    return name.empty() || std::any_of(all.begin(), all.end(), [&](const std::string& one) {
               const auto text = language.texts(one).find(key);
               return text != language.texts(one).end() && text->second == name;
           });
}

}  // namespace

namespace UI::MainUI {

void PlayerShowCtrl::describe(Fields& f) {
    f("playerType", playerType)("dropdownAI", dropdownAI)("playerName", playerName);
    f("_objNetworkName", _objNetworkName)("_txtNetworkName", _txtNetworkName)("_playerSpine", _playerSpine);
    f.operation("changeAiLevel", &PlayerShowCtrl::changeAiLevel);
    f.operation("inputNameChange", &PlayerShowCtrl::inputNameChange);
    f.operation("inputNameEnd", &PlayerShowCtrl::inputNameEnd);
}

void PlayerShowCtrl::enabled() {
    showName();
}

void PlayerShowCtrl::firstRun() {
    arrange();
    the<Language>().changed.add(this, &PlayerShowCtrl::showName);
    PlayerName::changed().add(this, &PlayerShowCtrl::showName);
}

void PlayerShowCtrl::setPlayerType(PlayerType type) {
    playerType = type;
    arrange();
}

void PlayerShowCtrl::arrange() {
    const bool isHuman = playerType == PlayerType::Player1 || playerType == PlayerType::Player2;
    playerName->object().show(isHuman);
    dropdownAI->object().show(playerType == PlayerType::AI);
    _objNetworkName->show(playerType == PlayerType::NetworkOther);
    showName();
}

void PlayerShowCtrl::show(const Suit& suit, int weapon) {
    _held = weapon;
    _worn = suit.dressIndex;
    _playerSpine->wear(suit, weapon);
}

void PlayerShowCtrl::wear(const Suit& suit) {
    _playerSpine->SetHeadSkinData(suit.avatarIndex);
    _playerSpine->SetClothSkinData(suit.dressIndex);
    _playerSpine->UpdatePlayerSkin();
    _playerSpine->SetColor(suit.skinIndex);
    if (std::exchange(_worn, suit.dressIndex) != suit.dressIndex) _playerSpine->PlayAnimation("cheer", false);
}

void PlayerShowCtrl::hold(int weapon) {
    _playerSpine->SetWeaponSkinData(weapon);
    _playerSpine->UpdatePlayerSkin();
    if (std::exchange(_held, weapon) != weapon) _playerSpine->PlayAnimation("swing", false);
}

void PlayerShowCtrl::setSkinColorChanged(std::function<void(int)> handler) {
    _playerSpine->onColorChanged = std::move(handler);
}

// ---- the computer

void PlayerShowCtrl::updateAiLevel(int aiLevel) {
    if (playerType != PlayerType::AI) return;
    _aiLevel = aiLevel;
    dropdownAI->setValue(static_cast<int>(AILevelUtil::GetAILevelType(aiLevel)));
}

void PlayerShowCtrl::changeAiLevel() {
    _aiLevel = AILevelUtil::GetAILevel(1 + levelsOfAKind * dropdownAI->value());
    if (onAiLevelChanged) onAiLevelChanged(_aiLevel);
}

// ---- names

void PlayerShowCtrl::showName() {
    const Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
    const bool isFirst = playerType == PlayerType::Player1;
    if (!isFirst && playerType != PlayerType::Player2) return;
    const char* key = isFirst ? "UI/Player1" : "UI/Player2";
    const std::string name = isFirst ? settings.name : settings.playerName2,
                      usual = the<Language>().text(key);
    const bool isNew = name != usual && isNobody(name, key);
    playerName->setText(isNew ? usual : name);
    if (isNew) inputNameEnd();
}

void PlayerShowCtrl::inputNameChange() {
    PlayerName::mask(*playerName);
}

void PlayerShowCtrl::inputNameEnd() {
    Saved<Common::SettingSaveData>& settings = UserDataManager::GetInstance().settingSaveData;
    const std::string name = PlayerName::trimmed(playerName->text());
    if (playerType == PlayerType::Player1) settings->name = name;
    if (playerType == PlayerType::Player2) settings->playerName2 = name;
    settings.save();
    if (name.empty()) showName();  // he has the usual one again
    else if (OnNameChanged) OnNameChanged(name);
}

// An old name may never have met the filter.
void PlayerShowCtrl::SetNetworkName(const std::string& name) {
    _txtNetworkName->set(MaskWordManager::Instance().MaskWord(name));
}

}  // namespace UI::MainUI
