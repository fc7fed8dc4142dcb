#pragma once
#include "engine/network/Network.h"
#include "engine/network/RoomPlayer.h"
#include "engine/network/WrongAnswers.h"

namespace engine {

// Brings players together: in a room, where each has a place and says when he is ready, and in the match,
// where each gets a player object of his own. A game derives its own manager, overrides what it wants to hear
// of, and has one of them in an object that survives scenes.
//
// Joiners are let in while the room scene runs and there is a place. The scene of the match is loaded on all
// devices; when a device has it, its player object is made on the host. Messages that arrive while a device
// loads wait there until the scene stands.
class RoomManager : public Component {
public:
    void describe(Fields& f) override;
    void destroyed() override;      // the match ends with it, and nobody is told
    static RoomManager* current();  // of the running match, or nothing

    // ---- begin and end
    bool startHost();  // with an own client; false when the port is taken, or something runs already
    void stopHost() { stop(); }
    // False when it can't even be tried; clientStarted or clientLost follows.
    bool startClient(const Uri& host);
    void stopClient() { stop(); }  // on the host the whole match
    int version = 0;               // a joiner with another one is refused
    // Who may come in. The host asks each joiner something, whose device answers, and the host decides.
    // Nobody else can answer for him later, as long as the question is a new one each time. After each wrong
    // answer an address must wait longer until the next one counts.
    virtual std::string challenge() { return {}; }
    virtual std::string answerTo(const std::string& /*challenge*/) { return {}; }
    virtual bool admits(const std::string& /*challenge*/, const std::string& /*answer*/) { return true; }

    // ---- the room
    std::vector<RoomPlayer*> roomSlots() const;  // by their places; on every device
    bool allPlayersReady() const { return _allReady; }
    void serverChangeScene(const std::string& scene);  // on the host, for everybody
    std::string networkScene;  // where the host sent everybody last; who joins is sent there too

    // ---- for the game, in this order where several come together. The layer's own work is done when they
    // are called.
    virtual void serverStarted() {}
    virtual void serverStopped() {}
    virtual void clientStarted() {}  // he was let in, or is the host; his room player comes next
    // On a joiner. Who was never let in hears only this; for others `clientActive` still holds, and
    // clientStopped follows.
    virtual void clientLost(Lost /*why*/) {}
    virtual void clientStopped() {}  // for whatever reason; the manager's object may be hidden here
    // On the host. roomSlots no longer has his player, but his objects are still there.
    virtual void connectionClosed(Connection&) {}
    virtual void roomPlayerEntered(RoomPlayer&) {}  // on every device
    virtual void roomPlayerLeft(RoomPlayer&) {}     // on every device, but not when the match is over for it
    virtual void playersReady(bool /*all*/) {}      // on the host, when it changes
    virtual void clientFinishedScene() {}           // on every device, when the scene stands there
    // On the host, before others hear of the player object: what is set here, they have from the start.
    virtual void playerMade(RoomPlayer&, Object& /*player*/) {}
    // For a game with loading pages. The scene must stand some time later.
    virtual void loadScene(const std::string& scene);

    // ---- for the files of this folder
    void opened(Connection& connection);
    void closed(Connection& connection);
    void take(Connection& from, MessageKind kind, MessageReader& message);
    void enter(RoomPlayer& player);
    void leave(RoomPlayer& player);
    void countReady();

protected:
    std::string roomScene = "Main", gameplayScene;
    std::string roomPlayerTemplate, playerTemplate;  // paths
    int port = 7777;
    int maxConnections = 2, minPlayers = 2;  // with the host's own

private:
    bool begin();
    void stop();
    void lose(Lost why);

    void takeAnswer(Connection& from, MessageReader& message);
    void refuse(Connection& connection, Lost why);
    void takeWelcome(MessageReader& message);
    void takeScene(MessageReader& message);
    void tellReady();
    void makeReady(Connection& connection);
    void makePlayer(Connection& connection);
    RoomPlayer* roomPlayerOf(const Connection& connection) const;

    bool isScene(const std::string& scene) const { return scene == roomScene || scene == gameplayScene; }
    void load(const std::string& scene);
    void sceneStands(const std::string& scene);

    bool _allReady = false;
    uint32_t _scene = 0;  // how many scenes the host has sent everybody to
    std::string _loading;
    WrongAnswers _wrongAnswers;
    std::optional<Lost> _refused;  // said by the host
};

}  // namespace engine
