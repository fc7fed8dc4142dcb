/*
 * Plays a map of four moving parts without bodies on a host and a joiner, and checks that the
 * joiner sees each of them move. The prefab is written to disk before the room opens, then its
 * template is registered on both sides, and only the host spawns it. After 150 frames the two
 * screens are compared part by part.
 */
#include "network/match/NetworkTemplates.h"
#include "engine/assets/Resources.h"
#include "engine/physics/Body.h"
#include "network/rooms/RoomTest.h"

#include <fstream>

namespace {

using NetworkTemplatesTest = RoomTest;

// All that leads its own object, without a body.
constexpr const char* map = R"({"name": "toys", "components": {"MapReset": {}}, "children": [
    {"name": "drawer", "components": {"MovibleObject": {"Moove1": [2, 0], "time1Max": 500, "time2Max": 1}}},
    {"name": "boat", "components": {"MapRouteObject": {"_routes": ["../quay"], "_moveSpeed": 0.05}}},
    {"name": "quay", "position": [0, 20]},
    {"name": "lamp", "components": {"MapRotateObject": {"right": 170, "rotateSpeed": 20}}},
    {"name": "mill", "components": {"RotateObject": {"_speed": 20}}}]})";

TEST_F(NetworkTemplatesTest, PartsOfAMapWithoutABodyMoveOnTheJoinersScreenToo) {
    std::filesystem::create_directories(folder / "Prefabs/Map");
    std::ofstream(folder / "Prefabs/Map/Map_90.json") << map;
    open();
    join();
    startMatch();
    const std::string path = "Prefabs/NetworkMap/Map_90";
    games.both([&] { the<Network>().registerTemplate(path); });
    games.host([&] { the<Network>().spawn(*instantiate(resources().prefab(path))); });
    games.frames(150);
    for (const char* name : {"drawer", "boat", "lamp", "mill"}) {
        const auto tip = [&] {
            const Object* part = the<World>().find("toys")->find(name);
            EXPECT_FALSE(part->get<Body>());
            // Position plus up is one point that shifts whether a part travels or turns. Untouched
            // at the origin it is (0, 1), which the first check measures against.
            return part->position2() + part->up();
        };
        const Vec2 there = games.joiner(tip);
        EXPECT_GT(distance(there, {0, 1}), 0.7f) << name << " stands still";
        EXPECT_LT(distance(there, games.host(tip)), 0.5f) << name;
    }
}

}  // namespace
