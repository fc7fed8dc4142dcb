#pragma once
#include "engine/prelude.h"

#include "engine/network/RoomManager.h"
#include "engine/time/Standstill.h"
#include "match/state/INetworkDuel.h"
#include "network/rooms/RoomPassword.h"
#include "profile/progression/NetworkDuelData.h"

class INetworkFighter;
class INetworkGameBegin;
class IRoomPage;
class NetworkDuelRoomPlayer;
class TolvarenNetworkDiscovery;

// Brings two players together: the host opens a room, the other one joins it, both choose on the room's page, and then they fight round after round.
// It lives from the first time that somebody wants to play over the network to the end of the game, and is hidden while there is no room. The
// host sets up each round: he draws what was left to chance, tells it to the other device, and starts the round on both. Whoever leaves takes
// nobody along: the host goes back to his room, the joiner home.
class NetworkDuelRoomManager : public RoomManager, public INetworkDuel, public SharedClock {
public:
    // Enters network mode; nothing happens on the screen.
    static void ActiveNewrokComponent();
    static NetworkDuelRoomManager* instance();  // nothing before that
    static bool IsNetworkServer();              // this device decides the match
    static INetworkGameBegin* match();          // of the running scene, or nothing

    // ---- the room
    bool CreatePlayerRoom(const std::string& roomName,
                          const std::string& password);  // false when a port for it is taken
    // False when it can't even be tried; otherwise the room's page opens, or `joinFailed` comes.
    bool JoinPlayerRoom(const Uri& uri, const std::string& password);
    Event<Lost> joinFailed;
    void StartGame();
    void OnRoomBackHome() override;  // from the match the host leads both back into the room
    bool NetworkPlayerIsReady(bool showTips) const override;
    bool isHost() const override { return IsNetworkServer(); }
    bool localReady = false;  // the joiner's own wish

    // ---- the match
    void ResetScene() { _isInit = false; }  // the next round can be set up
    bool IsUseCommodTimeScale() const;      // the match's scene is there, and its clock the host's
    void askFor(bool standstill) override;
    void setStandstill(bool stands, bool isAskedHere);  // the host has decided
    bool isGaming = false;                              // both are in the scene of the match
    bool showLevelPass = false;  // the home page may offer the season pass when it opens next
    std::vector<Ref<INetworkFighter>> playerRoots;  // fighters come and go by themselves

    Ref<IRoomPage> networkPattern;
    Ref<NetworkDuelRoomPlayer> selfRoomPlayer;
    Ref<TolvarenNetworkDiscovery> tolVarenNetworkDiscovery;

    void describe(Fields& f) override;
    void created() override;
    void frame() override;

    std::string challenge() override;
    std::string answerTo(const std::string& challenge) override;
    bool admits(const std::string& challenge, const std::string& answer) override;
    void serverStarted() override { forgetMatch(); }
    void serverStopped() override { forgetMatch(); }
    void clientStarted() override;
    void clientLost(Lost why) override;
    void connectionClosed(Connection& connection) override;
    void clientStopped() override;
    void roomPlayerEntered(RoomPlayer& player) override;
    void roomPlayerLeft(RoomPlayer& player) override;
    void playersReady(bool all) override;
    void clientFinishedScene() override;
    void playerMade(RoomPlayer& player, Object& fighter) override;

private:
    void forgetMatch();
    void endAlone();
    static void tellLost(bool hasLeft, std::function<void()> goOn);
    void endSharedClock();
    void enterRoom();
    void comeBackToRoom();
    bool isInMatch() const { return networkScene == gameplayScene; }  // or on the way there
    bool isComplete() const;
    void InitScene();
    void InitRandomData();
    void ShowLevelPass();
    void leaveMatch();

    RoomPassword _password;      // of the own room
    std::string _typedPassword;  // for that of the other one
    Duel::NetworkDuelData _duel;
    bool _isInit = false;      // the present round is set up
    bool _isfirstGame = true;  // the next one is the first of the match
    bool _isAlone = false;     // the other one is gone from the match, and the host has been told
    bool _hasLeft = false;     // by himself, whoever went last
};
