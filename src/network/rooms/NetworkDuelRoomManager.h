#pragma once
#include "engine/prelude.h"

#include "engine/network/RoomManager.h"
#include "match/state/INetworkDuel.h"
#include "network/rooms/HostedMatch.h"
#include "network/rooms/MatchClock.h"
#include "network/rooms/RoomPassword.h"
#include "profile/progression/NetworkDuelData.h"

class INetworkFighter;
class INetworkGameBegin;
class IRoomPage;
class NetworkDuelRoomPlayer;
class TolvarenNetworkDiscovery;

// Brings two players together: the host opens a room, the other one joins it, both choose on the room's page,
// and then they fight round after round. It lives from the first time that somebody wants to play over the
// network to the end of the game, and is hidden while there is no room. Whoever leaves takes nobody along:
// the host goes back to his room, the joiner home.
class NetworkDuelRoomManager : public RoomManager, public INetworkDuel {
public:
    static constexpr size_t players = 2;

    // Enters network mode; nothing happens on the screen.
    static void ActiveNewrokComponent();
    static NetworkDuelRoomManager* instance();  // nothing before that
    static bool IsNetworkServer();              // this device decides the match
    static INetworkGameBegin* match();          // of the running scene, or nothing

    // ---- the room
    // False when a port for it is taken.
    bool CreatePlayerRoom(const std::string& roomName, const std::string& password);
    // False when it can't even be tried; otherwise the room's page opens, or `joinFailed` comes.
    bool JoinPlayerRoom(const Uri& uri, const std::string& password);
    Event<Lost> joinFailed;
    void StartGame();
    void OnRoomBackHome() override;  // from the match the host leads both back into the room
    bool NetworkPlayerIsReady(bool showTips) const override;
    bool isHost() const override { return IsNetworkServer(); }
    bool localReady = false;  // the joiner's own wish

    // ---- the match
    bool isGaming() const;                                    // its scene is there
    bool IsUseCommodTimeScale() const { return isGaming(); }  // and the clock is the host's
    void ResetScene() { _match.ResetScene(); }
    void endAlone();  // the host, when the other one is gone
    std::vector<Ref<INetworkFighter>> playerRoots;
    MatchClock clock;
    bool showLevelPass = false;  // the home page may offer the season pass when it opens next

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
    void enterRoom();
    void comeBackToRoom();
    bool isInMatch() const { return networkScene == gameplayScene; }  // or on the way there
    void goHome();

    RoomPassword _password;      // of the own room
    std::string _typedPassword;  // for that of the other one
    Duel::NetworkDuelData _duel;
    HostedMatch _match{*this, _duel};
    bool _hasLeft = false;  // by himself, whoever went last
};
