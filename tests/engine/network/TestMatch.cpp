#include "engine/network/TestMatch.h"

namespace {

const Registered<TestManager> manager("TestManager");
const Registered<TestFighter> fighter("TestFighter");

std::string puppet() {
    std::string parts;
    for (int i = 0; i < 12; ++i)
        parts += fmt::format(R"({}{{"name": "part {}", "from": "Prefabs/Part"}})", i ? ", " : "", i);
    return R"({"children": [)" + parts + "]}";
}

const std::vector<TestApp::File> files = {
    {"Scenes/Main.json", R"({})"},
    {"Scenes/Match.json",
     R"({"children": [{"name": "referee", "components": {"NetworkObject": {}, "TestFighter": {}}}]})"},
    {"Prefabs/Manager.json", R"({"name": "manager", "components": {"TestManager": {
        "gameplayScene": "Match", "roomPlayerTemplate": "Prefabs/RoomPlayer", "playerTemplate": "Prefabs/Fighter"}}})"},
    {"Prefabs/RoomPlayer.json", R"({"components": {"RoomPlayer": {}}})"},
    {"Prefabs/Fighter.json", R"({"components": {"TestFighter": {}}, "children": [
        {"name": "head", "position": [0, 1], "components": {"Streamed": {}}},
        {"name": "hand", "position": [1, 0], "shown": false, "components": {"TestFighter": {}, "Streamed": {"scales": true}}}]})"},
    {"Prefabs/Part.json", R"({"components": {"Streamed": {}}})"},
    {"Prefabs/Puppet.json", puppet()},
    {"Prefabs/Weapon.json", R"({"components": {"TestFighter": {}}})"},
    {"Prefabs/Bullet.json",
     R"({"shown": false, "components": {"Body": {"gravityScale": 0}, "CircleCollider": {}, "TestFighter": {}, "Streamed": {}}})"},
};

std::vector<std::string> heardBy(int index) {
    return std::exchange(TestMatch::fighter(index).heard, {});
}

}  // namespace

void TestManager::playerMade(RoomPlayer& player, Object& made) {
    made.get<TestFighter>()->playerIndex = player.index;
}

TestMatch::TestMatch() : _files(files), games({.assets = _files.app->settings().assets}) {
    games.both([] {
        the<World>().load("Main");
        App::current().step();
        instantiate(resources().prefab("Prefabs/Manager"))->survive();
    });
}

void TestMatch::fight() {
    host();
    join();
    games.host([] { TestManager::get().serverChangeScene("Match"); });
    games.frames(10);
    games.both([] {
        for (const int i : {0, 1}) fighter(i).heard.clear();
        TestManager::get().heard.clear();
    });
}

TestFighter& TestMatch::fighter(int index) {
    for (Object* o : the<World>().roots())
        if (auto* f = o->get<TestFighter>(); f && f->playerIndex == index && !o->isMarked()) return *f;
    throw std::runtime_error("there is no fighter " + std::to_string(index));
}

std::vector<std::string> TestMatch::heardOnHost(int fighter) {
    return games.host([=] { return heardBy(fighter); });
}
std::vector<std::string> TestMatch::heardOnJoiner(int fighter) {
    return games.joiner([=] { return heardBy(fighter); });
}
