#include "network/rooms/NetworkDuelRoomManager.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/TwoHandController.h"
#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/INetworkMatch.h"
#include "network/rooms/IRoomPage.h"
#include "network/rooms/NetworkDuelGameManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "network/rooms/RoomRules.h"
#include "network/rooms/RoundDraw.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace {

const Registered<NetworkDuelRoomManager> registered("NetworkDuelRoomManager");

constexpr size_t players = 2;

struct Rooms {
    Ref<NetworkDuelRoomManager> manager;
};

// Duels over the network are best steered with both hands, unless the player has chosen his way already.
void preferButtons() {
    if (Game::ControlModeManger::getInstance().IsShowedNotChange(Duel::DuelType::One)) return;
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.settingSaveData->controllerType = ControllerType::TwoHand;
    profile.settingSaveData->isLeftCtrl = true;
    profile.SaveSettingSaveData();
    TwoHandController::GetInstance().ReSet();
}

void showAdvert(std::function<void()> goOn) {
    Ad::AdManagerExtend::showBetweenPages("int_main_show", "main_show", std::move(goOn));
}

}  // namespace

NetworkDuelRoomManager* NetworkDuelRoomManager::instance() {
    return the<Rooms>().manager;
}

void NetworkDuelRoomManager::ActiveNewrokComponent() {
    Ref<NetworkDuelRoomManager>& manager = the<Rooms>().manager;
    if (!manager) {
        preferButtons();
        Object* made = instantiate(resources().prefab("Prefabs/Network/NetworkBasePrefab"));
        made->survive();
        manager = made->get<NetworkDuelRoomManager>();
    }
    manager->object().show();
    manager->showLevelPass = false;
    NetworkDuelGameManager::GetInstance().ClearAllRegister();
}

bool NetworkDuelRoomManager::IsNetworkServer() {
    return GameManager::Instance()->duelType != Duel::DuelType::NetworkTwo || the<Network>().serverActive();
}

INetworkGameBegin* NetworkDuelRoomManager::match() {
    const Object* scene = the<World>().find("Game MANAGER");
    return scene ? scene->get<INetworkGameBegin>() : nullptr;
}

void NetworkDuelRoomManager::describe(Fields& f) {
    RoomManager::describe(f);
    f("tolVarenNetworkDiscovery", tolVarenNetworkDiscovery);
}

void NetworkDuelRoomManager::created() {
    version = ConfigsManager::getInstance().GetSystemConfig().NetworkVersion;
}

// ---- into the room

bool NetworkDuelRoomManager::CreatePlayerRoom(const std::string& roomName, const std::string& typed) {
    if (current()) return false;
    _password = RoomPassword(typed);
    TolvarenNetworkDiscovery& discovery = *tolVarenNetworkDiscovery;
    discovery.tolVarenRoomName = RoomRules::nameFor(roomName);
    discovery.tolVarenServerPassword = _password.isLocked() ? DiscoveryResponse::locked : "";
    discovery.tolVarenCurPlayerCount = 1;
    discovery.tolVarenMaxPlayerCount = players;
    if (!discovery.advertise()) return false;  // nobody would find it
    if (startHost()) return true;
    discovery.stopDiscovery();
    return false;
}

bool NetworkDuelRoomManager::JoinPlayerRoom(const Uri& uri, const std::string& typed) {
    tolVarenNetworkDiscovery->stopDiscovery();
    _typedPassword = typed;
    return startClient(uri);
}

std::string NetworkDuelRoomManager::challenge() {
    return _password.challenge();
}

std::string NetworkDuelRoomManager::answerTo(const std::string& challenge) {
    return RoomPassword::answer(_typedPassword, challenge);
}

bool NetworkDuelRoomManager::admits(const std::string& challenge, const std::string& answer) {
    return _password.admits(challenge, answer);
}

void NetworkDuelRoomManager::clientStarted() {
    screens().CloseRoomList();
    the<NetworkDuels>().running = this;
    enterRoom();
}

// From outside, or back from a match.
void NetworkDuelRoomManager::enterRoom() {
    isGaming = localReady = false;
    _duel = {};
    GameManager::Instance()->duelType = Duel::DuelType::NetworkTwo;
    GameManager::Instance()->duelData = &_duel;
    networkPattern = screens().ShowNetworkPage();
}

void NetworkDuelRoomManager::roomPlayerEntered(RoomPlayer&) {
    tolVarenNetworkDiscovery->tolVarenCurPlayerCount = static_cast<int>(roomSlots().size());
}

bool NetworkDuelRoomManager::NetworkPlayerIsReady(bool showTips) const {
    const bool isReady = GameManager::Instance()->duelType == Duel::DuelType::NetworkTwo && selfRoomPlayer &&
                         !the<Network>().serverActive() && !isGaming && localReady;
    if (isReady && showTips) screens().ShowNotices("Wifi/Tips/Ready");
    return isReady;
}

void NetworkDuelRoomManager::playersReady(bool all) {
    if (networkPattern) networkPattern->OnRoomChangeReadyState(all);
}

void NetworkDuelRoomManager::StartGame() {
    if (allPlayersReady()) return serverChangeScene(gameplayScene);
    screens().ShowNotices(roomSlots().size() < players ? "Wifi/Waiting" : "Wifi/Tips/Unready");
}

// ---- the match

bool NetworkDuelRoomManager::IsUseCommodTimeScale() const {
    return the<World>().scene() == gameplayScene;
}

void NetworkDuelRoomManager::askFor(bool standstill) {
    if (!selfRoomPlayer) return;
    if (standstill) selfRoomPlayer->command(&NetworkDuelRoomPlayer::CmdPauseGame);
    else selfRoomPlayer->command(&NetworkDuelRoomPlayer::CmdResumeGame);
}

void NetworkDuelRoomManager::setStandstill(bool stands, bool isAskedHere) {
    Standstill& clock = the<Standstill>();
    if (stands) clock.stand(isAskedHere);
    else clock.goOn();
    if (INetworkGameBegin* scene = match()) scene->SetNetworkPauseMaskActive(stands && !clock.hasReason());
}

void NetworkDuelRoomManager::playerMade(RoomPlayer& player, Object& fighter) {
    fighter.get<INetworkFighter>()->setPlayerIndex(player.index);
}

void NetworkDuelRoomManager::clientFinishedScene() {
    if (!IsUseCommodTimeScale()) return comeBackToRoom();
    GameManager::Instance()->startDuel();
    the<Standstill>().share(this);
    isGaming = true;
}

void NetworkDuelRoomManager::forgetMatch() {
    _isInit = _isAlone = false;
    _isfirstGame = true;
    playerRoots.clear();
}

// Both devices and their fighters are there.
bool NetworkDuelRoomManager::isComplete() const {
    return roomSlots().size() == players && playerRoots.size() == players;
}

void NetworkDuelRoomManager::frame() {
    if (!the<Network>().serverActive() || !IsUseCommodTimeScale() || !isInMatch()) return;
    std::erase(playerRoots, nullptr);
    if (roomSlots().size() < players) endAlone();
    else if (!_isInit && isComplete()) InitScene();
}

// Before he stands in an empty room he is told why.
void NetworkDuelRoomManager::endAlone() {
    if (!std::exchange(_isAlone, true)) tellLost(_hasLeft, [this] { serverChangeScene(roomScene); });
}

void NetworkDuelRoomManager::connectionClosed(Connection& connection) {
    _hasLeft = connection.hasLeft;
}

void NetworkDuelRoomManager::tellLost(bool hasLeft, std::function<void()> goOn) {
    screens().ShowNetworkLoseTip(hasLeft ? "Wifi/Tips/Left" : "Wifi/Tips/Lost", std::move(goOn));
}

void NetworkDuelRoomManager::InitScene() {
    _isInit = true;
    InitRandomData();
    std::sort(playerRoots.begin(), playerRoots.end(),
              [](const auto& a, const auto& b) { return a->playerIndex() < b->playerIndex(); });
    if (!std::exchange(_isfirstGame, false)) return match()->startNextRound();
    match()->startMatch(playerRoots);
    if (the<Standstill>().hasReason()) askFor(true);  // the joiner was not there yet to hear of it
}

void NetworkDuelRoomManager::InitRandomData() {
    const auto player = [this](size_t i) {
        return dynamic_cast<NetworkDuelRoomPlayer&>(*roomSlots()[i]).data();
    };
    const int lastMap = _duel.duelMapId;
    _duel.map = selfRoomPlayer->mapIndex;
    drawRound(_duel, player(0), player(1));

    const NetworkDuelRoomPlayer::Weapons weapons{_duel.player1DuelWeaponID, _duel.player2DuelWeaponID};
    const Suit &first = _duel.player1DuelSuit, &second = _duel.player2DuelSuit;
    NetworkDuelGameManager& templates = NetworkDuelGameManager::GetInstance();
    templates.RegisterMap(lastMap, _duel.duelMapId);
    templates.RegisterWeapon({weapons.begin(), weapons.end()});
    selfRoomPlayer->call(&NetworkDuelRoomPlayer::RpcDuelRandomData, weapons,
                         {first.avatarIndex, first.dressIndex, first.skinIndex, second.avatarIndex,
                          second.dressIndex, second.skinIndex},
                         _duel.duelMapId);
}

void NetworkDuelRoomManager::endSharedClock() {
    setStandstill(false, false);
    the<Standstill>().share(nullptr);
}

// ---- back into the room

void NetworkDuelRoomManager::comeBackToRoom() {
    forgetMatch();
    endSharedClock();
    enterRoom();
    if (networkPattern) networkPattern->SetNetworkIsServer(the<Network>().serverActive());
    selfRoomPlayer->announce();
    roomPlayerEntered(*selfRoomPlayer);  // who left during the match is no longer counted
    if (the<Network>().serverActive()) selfRoomPlayer->setReady(true);
    else analytics().OnEventPkClose("pk_wifi_backtoroom", 1);
    networkScene.clear();
}

// During a match the room stays full for others: they could not join it.
void NetworkDuelRoomManager::roomPlayerLeft(RoomPlayer& player) {
    setStandstill(false, false);
    if (!isInMatch()) {
        roomPlayerEntered(player);
        if (networkPattern) networkPattern->ResetPlayer2Data();
    } else if (the<Network>().serverActive()) analytics().OnEventPkClose("pk_wifi_backtoroom", 2);
}

// ---- home

void NetworkDuelRoomManager::OnRoomBackHome() {
    if (!the<Network>().serverActive()) {
        stopClient();
        showAdvert([this] { leaveMatch(); });
        return analytics().OnEventPkClose("pk_wifi_backtomain", 2);
    }
    if (isInMatch()) {
        serverChangeScene(roomScene);
        return analytics().OnEventPkClose("pk_wifi_backtoroom", 1);
    }
    stopHost();
    showAdvert([this] { ShowLevelPass(); });
    analytics().OnEventPkClose("pk_wifi_backtomain", 3);
}

void NetworkDuelRoomManager::clientLost(Lost why) {
    if (!the<Network>().clientActive()) return joinFailed(why);
    endSharedClock();
    tellLost(why == Lost::closed, [this] { showAdvert([this] { leaveMatch(); }); });
    analytics().OnEventPkClose("pk_wifi_backtomain", 1);
}

void NetworkDuelRoomManager::clientStopped() {
    endSharedClock();
    the<NetworkDuels>().running = nullptr;
    if (networkPattern) networkPattern->Close();
    object().hide();
}

void NetworkDuelRoomManager::leaveMatch() {
    if (!isInMatch()) return ShowLevelPass();
    showLevelPass = true;
    the<World>().load(roomScene);
}

void NetworkDuelRoomManager::ShowLevelPass() {
    LevelPassManager& pass = LevelPassManager::GetInstance();
    if (!pass.isActive || !pass.CanReceive() || !pass.autoShow) return;
    pass.autoShow = false;
    screens().OpenLevelPassView(0, 0, [] { screens().ShowVersionUpdateDialog(); });
    analytics().OnLevelPassShowEvent("pass_show", "4", 0, 0, 0);
}
