#include "network/rooms/NetworkDuelRoomManager.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/TwoHandController.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/INetworkMatch.h"
#include "network/rooms/IRoomPage.h"
#include "network/rooms/NetworkDuelGameManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "network/rooms/RoomRules.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "network/rooms/wayHome.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/store/UserDataManager.h"

namespace {

const Registered<NetworkDuelRoomManager> registered("NetworkDuelRoomManager");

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
    localReady = false;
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
                         !the<Network>().serverActive() && !isGaming() && localReady;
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

bool NetworkDuelRoomManager::isGaming() const {
    return the<World>().scene() == gameplayScene;
}

void NetworkDuelRoomManager::playerMade(RoomPlayer& player, Object& fighter) {
    fighter.get<INetworkFighter>()->setPlayerIndex(player.index);
}

void NetworkDuelRoomManager::clientFinishedScene() {
    if (!isGaming()) return comeBackToRoom();
    GameManager::Instance()->startDuel();
    clock.begin();
}

void NetworkDuelRoomManager::frame() {
    if (the<Network>().serverActive() && isGaming() && isInMatch()) _match.frame();
}

void NetworkDuelRoomManager::connectionClosed(Connection& connection) {
    _hasLeft = connection.hasLeft;
}

// Before he stands in an empty room he is told why.
void NetworkDuelRoomManager::endAlone() {
    tellLost(_hasLeft, [this] { serverChangeScene(roomScene); });
}

void NetworkDuelRoomManager::forgetMatch() {
    _match.begin();
    playerRoots.clear();
}

// ---- back into the room

void NetworkDuelRoomManager::comeBackToRoom() {
    forgetMatch();
    clock.end();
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
    MatchClock::setStandstill(false, false);
    if (!isInMatch()) {
        roomPlayerEntered(player);
        if (networkPattern) networkPattern->ResetPlayer2Data();
    } else if (the<Network>().serverActive()) analytics().OnEventPkClose("pk_wifi_backtoroom", 2);
}

// ---- home

void NetworkDuelRoomManager::OnRoomBackHome() {
    if (!the<Network>().serverActive()) {
        stopClient();
        showAdvertOnTheWayHome([this] { goHome(); });
        return analytics().OnEventPkClose("pk_wifi_backtomain", 2);
    }
    if (isInMatch()) {
        serverChangeScene(roomScene);
        return analytics().OnEventPkClose("pk_wifi_backtoroom", 1);
    }
    stopHost();
    showAdvertOnTheWayHome(ShowLevelPass);
    analytics().OnEventPkClose("pk_wifi_backtomain", 3);
}

void NetworkDuelRoomManager::clientLost(Lost why) {
    if (!the<Network>().clientActive()) return joinFailed(why);
    clock.end();
    tellLost(why == Lost::closed, [this] { showAdvertOnTheWayHome([this] { goHome(); }); });
    analytics().OnEventPkClose("pk_wifi_backtomain", 1);
}

void NetworkDuelRoomManager::clientStopped() {
    clock.end();
    the<NetworkDuels>().running = nullptr;
    if (networkPattern) networkPattern->Close();
    object().hide();
}

void NetworkDuelRoomManager::goHome() {
    if (!isInMatch()) return ShowLevelPass();
    showLevelPass = true;
    the<World>().load(roomScene);
}
