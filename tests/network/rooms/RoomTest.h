#pragma once
#include "common/network/TwoGames.h"
#include "engine/network/RoomManager.h"
#include "engine/object/World.h"
#include "network/rooms/INetworkMatch.h"
#include "network/rooms/IRoomPage.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"

#include <gmock/gmock.h>

#include <filesystem>

// In the place of the room's page; it stands in the home scene.
class NotedPage : public Component, public IRoomPage {
public:
    void SetNetworkIsServer(bool server) override { note(server ? "host" : "joiner"); }
    void OnInitPlayerUI(const std::vector<NetworkPlayerData>& all, int playerIndex, int mapID,
                        const Switches& rules) override;
    void InitPlayerUIData(const NetworkPlayerData& player) override { players[player.playerIndex] = player; }
    void ResetPlayer2Data() override { note("alone"); }
    void Close() override { note("closed"); }
    void OnPlayerWeaponChange(int player, int weapon) override { players[player].weaponIndex = weapon; }
    void OnPlayerSkinChange(int player, int dress, int avatar) override;
    void OnPlayerColorChange(int player, int color) override { players[player].skinIndex = color; }
    void OnPlayerNameChange(int player, const std::string& name) override {
        players[player].playerName = name;
    }
    void OnMapIndexChange(int map) override { note("map " + std::to_string(map)); }
    void SetGameSettingButton(GameSettingType type, bool isOn) override;
    void SetPlayerReadyState(int player, bool isReady) override;
    void OnRoomChangeReadyState(bool allReady) override { note(allReady ? "all ready" : "not all ready"); }

    void note(const std::string& what) { heard.push_back(what); }
    std::vector<std::string> heard;
    std::array<NetworkPlayerData, 2> players;
};

// In the place of the match: it only counts rounds.
class NotedMatch : public Component, public INetworkGameBegin {
public:
    void startMatch(const std::vector<Ref<INetworkFighter>>& playerRoots) override;
    void startNextRound() override { heard += "next "; }
    void SetNetworkPauseMaskActive(bool active) override { isMasked = active; }

    std::string heard;
    bool isMasked = false;
};

class NotedFighter : public Networked, public INetworkFighter {
public:
    void wire(Wire& w) override { w.synchronised(_index); }
    void networkStarted() override { NetworkDuelRoomManager::instance()->playerRoots.emplace_back(this); }
    int playerIndex() const override { return _index; }
    void setPlayerIndex(int index) override { _index = index; }

private:
    Synchronised<int> _index;
};

// A host and a joiner without any screens, and a match that needs nothing.
struct RoomTest : testing::Test {
    RoomTest();
    ~RoomTest() override;
    static void enter();  // on each device, the game has started and network mode was chosen

    void open(const std::string& password = {});
    void join(const std::string& password = {});
    void startMatch();  // both are in the room; afterwards the first round runs

    static NetworkDuelRoomManager& room() { return *NetworkDuelRoomManager::instance(); }
    static NetworkDuelRoomPlayer& self() { return *room().selfRoomPlayer; }
    static NotedPage& page() { return *the<World>().find("page")->get<NotedPage>(); }
    static std::vector<std::string> heard() { return std::exchange(page().heard, {}); }
    static NotedMatch& match() { return *the<World>().find("Game MANAGER")->get<NotedMatch>(); }
    static bool notices(const std::string& key);  // the last notice

    const std::filesystem::path folder;
    TwoGames games{{.assets = folder}};
};
