#pragma once
#include "engine/network/Network.h"
#include "engine/network/RoomPlayer.h"

namespace engine {

// Brings players together: in a room, where each has a place and says when he is ready, and in the match, where each gets a player object
// of his own. A game derives its own manager, overrides what it wants to hear of, and has one of them in an object that survives scenes.
//
// Joiners are let in while the room scene runs and there is a place. The scene of the match is loaded on all devices; when a device has
// it, its player object is made on the host. Messages that arrive while a device loads wait there until the scene stands.
class RoomManager : public Component {
public:
    void describe(Fields& f) override;
    static RoomManager* current();  // of the running match, or nothing

    // ---- begin and end
    bool startHost();  // with an own client; false when the port is taken
    void stopHost();
    bool startClient(const Uri& host);
    void stopClient();  // on the host the same as stopHost
    // Of the room on the host, typed by the joiner. It never travels; the joiner proves that he knows it. Empty: open.
    std::string password;
    int version = 0;  // a joiner with another one is refused

    // ---- the room
    std::vector<RoomPlayer*> roomSlots() const;  // by their places; on every device
    bool allPlayersReady() const { return _allReady; }
    void serverChangeScene(const std::string& scene);  // on the host, for everybody
    std::string
        networkScene;  // the last scene that the host sent everybody to; whoever joins is sent there too

    // ---- for the game, in this order where several come together. The layer's own work is done when they are called.
    virtual void serverStarted() {}
    virtual void serverStopped() {}
    virtual void clientStarted() {}  // on the host too; before there is a room player
    virtual void clientLost(Lost /*why*/) {
    }                                // on a joiner, while `clientActive` still holds; clientStopped follows
    virtual void clientStopped() {}  // for whatever reason; the manager's object may be hidden here
    virtual void connectionClosed(Connection&) {}   // on the host; its objects are still there
    virtual void roomPlayerEntered(RoomPlayer&) {}  // on every device
    virtual void roomPlayerLeft(RoomPlayer&) {}     // on every device; roomSlots no longer has him
    virtual void playersReady(bool /*all*/) {}      // on the host, when it changes
    virtual void serverChangesScene(const std::string& /*scene*/) {
    }  // on the host, before anything of it happens
    virtual void serverLoadedScene(const std::string& /*scene*/) {}  // on the host
    virtual void clientFinishedScene() {}                            // on every device
    // On the host, before others hear of the new player object: what is set here, they have from the beginning.
    virtual void playerMade(RoomPlayer&, Object& /*player*/) {}
    virtual void loadScene(
        const std::string& scene);  // for a game with loading pages; the scene must stand some time later

    ~RoomManager() override;

protected:
    std::string roomScene = "Main", gameplayScene;
    std::string roomPlayerTemplate, playerTemplate;  // paths
    int port = 7777;
    int maxConnections = 2, minPlayers = 2;  // with the host's own

private:
    bool _allReady = false;
};

}  // namespace engine
