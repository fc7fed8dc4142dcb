/*
 * Gives the room tests two devices that run the real room code with tiny scenes, whose page and
 * match only write down what they are told. The constructor builds a folder of assets and calls
 * enter on both devices; the destructor removes the folder. Tests then go through open, join and
 * startMatch, each of which acts on one device or both and lets enough frames pass for the other
 * to follow.
 */
#include "network/rooms/RoomTest.h"
#include "common/neighbours/UnansweredScreens.h"
#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"

#include <atomic>
#include <fstream>
#include <unistd.h>

namespace {

// These names must be the ones in the JSON written below, as the scenes and the fighter's prefab
// name their components by them.
const Registered<NotedPage> page("NotedPage");
const Registered<NotedMatch> match("NotedMatch");
const Registered<NotedFighter> fighter("NotedFighter");

struct NotedScreens : UnansweredScreens {
    IRoomPage* ShowNetworkPage() override {
        // Only the scene Main has an object "page", so during a match this gives null.
        const Object* here = the<World>().find("page");
        return here ? here->get<NotedPage>() : nullptr;
    }
    void ShowNetworkLoseTip(const std::string& key, Done callback) override {
        // The base gets an empty callback and the tip is noted there. The real callback runs at
        // once, but only on a device that is host.
        UnansweredScreens::ShowNetworkLoseTip(key, {});
        if (the<Network>().serverActive()) callback();  // he reads quickly
    }
};

void put(const std::filesystem::path& file, const char* content) {
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << content;
}

// The game's own assets, except for the two scenes and the fighter.
std::filesystem::path assetsWithSmallMatch() {
    // Process id and counter together keep the folders apart, for tests in one process as well as
    // for several processes at a time.
    static std::atomic<int> count{0};
    namespace fs = std::filesystem;
    const fs::path folder =
        fs::temp_directory_path() / fmt::format("game-room-test-{}-{}", getpid(), count++);
    fs::create_directories(folder);
    // Scenes and Prefabs are not linked as a whole: the files put there below would otherwise land
    // in the real assets.
    for (const auto& entry : fs::directory_iterator("assets"))
        if (entry.path().filename() != "Scenes" && entry.path().filename() != "Prefabs")
            fs::create_symlink(fs::absolute(entry.path()), folder / entry.path().filename());
    for (const char* own : {"NetworkBasePrefab.json", "NetworkRoomPlayer.json"}) {
        fs::create_directories(folder / "Prefabs/Network");
        fs::create_symlink(fs::absolute("assets/Prefabs/Network") / own, folder / "Prefabs/Network" / own);
    }
    put(folder / "Prefabs/Network/NetworkFighter.json", R"({"components": {"NotedFighter": {}}})");
    put(folder / "Scenes/Main.json", R"({"children": [{"name": "page", "components": {"NotedPage": {}}}]})");
    put(folder / "Scenes/NetworkDuel.json",
        R"({"children": [{"name": "Game MANAGER", "components": {"NotedMatch": {}}}]})");
    return folder;
}

}  // namespace

void NotedPage::OnInitPlayerUI(const std::vector<NetworkPlayerData>& all, int playerIndex, int mapID,
                               const Switches& rules) {
    // Placed by the player's own index and not by the position in the list.
    for (const NetworkPlayerData& player : all) players[player.playerIndex] = player;
    note(fmt::format("{} of {} on map {}, rules {}{}{}", playerIndex, all.size(), mapID, rules[0], rules[1],
                     rules[2]));
}

void NotedPage::OnPlayerSkinChange(int player, int dress, int avatar) {
    players[player].dressIndex = dress;
    players[player].avatarIndex = avatar;
}

void NotedPage::SetGameSettingButton(GameSettingType type, bool isOn) {
    note(fmt::format("rule {} {}", static_cast<int>(type), isOn));
}

void NotedPage::SetPlayerReadyState(int player, bool isReady) {
    note(fmt::format("player {} {}", player, isReady ? "ready" : "not ready"));
}

void NotedMatch::startMatch(const std::vector<Ref<INetworkFighter>>& playerRoots) {
    heard += "first";
    for (const auto& one : playerRoots) heard += std::to_string(one->playerIndex());
    heard += ' ';
}

RoomTest::RoomTest() : folder(assetsWithSmallMatch()) {
    games.both(enter);
}

RoomTest::~RoomTest() {
    // Links are removed as links, so the real assets behind them stay.
    std::filesystem::remove_all(folder);
}

// Sets up the device on which it runs. Screens and GameManager come before the scene that may use
// them, and one step passes before the room is activated.
void RoomTest::enter() {
    the<Neighbours>().screens = std::make_unique<NotedScreens>();
    Object::make("GameManager").add<GameManager>();
    the<World>().load("Main");
    App::current().step();
    NetworkDuelRoomManager::ActiveNewrokComponent();
}

void RoomTest::open(const std::string& password) {
    // A failed ASSERT leaves only the lambda, so the frames below run all the same.
    games.host([=] { ASSERT_TRUE(room().CreatePlayerRoom("Kitchen", password)); });
    games.frames(3);
}

void RoomTest::join(const std::string& password) {
    // True means only that the attempt has begun. Whether he was let in shows after the frames, so
    // callers check that themselves.
    games.joiner([=] { ASSERT_TRUE(room().JoinPlayerRoom(*Uri::parse("simulated://host:7777"), password)); });
    games.frames(6);
}

void RoomTest::startMatch() {
    games.joiner([] { self().setReady(true); });
    // The host must have heard of the readiness before StartGame, which otherwise only gives a
    // notice.
    games.frames(4);
    games.host([] { room().StartGame(); });
    games.frames(12);
}

// Looks at the latest notice only, and is false if there has been none.
bool RoomTest::notices(const std::string& key) {
    const Unanswered::Call* last = the<Unanswered>().last("ShowNotices");
    return last && last->details.front().asText() == key;
}
