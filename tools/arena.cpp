// Shows how computers play a map, without a display: as a film strip, or by what they touch.
#include "common/fights/ComputerDuel.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "common/running/onAllCores.h"
#include "engine/draw/Camera.h"
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameBegin.h"

#include <cstdlib>
#include <map>
#include <set>

namespace {

constexpr const char* usage =
    R"(usage: tools/arena MAP FILE.png SECONDS ...
       tools/arena MAP ROUNDS

Lets two computers fight on this map. The first form takes pictures so many seconds after "Go", and a last one from as far away as the camera
gets: all of that must be drawn. The second tells in how many of the rounds a fighter touches each part of the map; parts whose names end in
the same word count as one.
)";

constexpr float farthest = 16;     // half the height of the view, in units
constexpr int longest = 180 * 50;  // steps
constexpr int bat = 8;

const Object& mapInPlay() {
    return GameBegin::GetInstance()->objMap->object();
}

// On a part of a fighter: notes what of the map it meets.
class MapToucher : public Component {
public:
    void collisionEnter(const Collision& c) override { note(&c.otherObject()); }
    void triggerEnter(Collider& other) override { note(&other.object()); }

    std::set<std::string>* touched = nullptr;

private:
    void note(const Object* part) const {
        while (part && part->parent() != &mapInPlay()) part = part->parent();
        if (part) touched->insert(part->name().substr(part->name().rfind(' ') + 1));
    }
};
const Registered<MapToucher> registered("MapToucher");

std::set<std::string> touchedInARound(int map, uint64_t seed) {
    std::set<std::string> touched;
    ComputerDuel duel({.seed = seed, .map = map});
    for (const size_t i : {0, 1})
        for (Body* body : duel.fighter(i).object().allBelow<Body>())
            if (isPartOfFighter(body->object())) body->object().add<MapToucher>().touched = &touched;
    for (int steps = 0; !duel.match().IsGameEnd && steps < longest; ++steps) duel.step();
    return touched;
}

void tellWhatIsTouched(int map, size_t count) {
    std::vector<std::set<std::string>> rounds(count);
    onAllCores(count, [&](size_t i) { rounds[i] = touchedInARound(map, i + 1); });
    std::map<std::string, size_t> all;
    for (const std::set<std::string>& round : rounds)
        for (const std::string& name : round) ++all[name];
    for (const auto& [name, times] : all) fmt::print("{}: {} %\n", name, 100 * times / count);
}

bool film(int map, const char* file, std::span<char*> moments) {
    ComputerDuel duel({.map = map, .weapons = {bat, bat}, .levels = {7, 7}});
    Film strip(1280, 720);
    strip.columns = 3;
    strip.start = the<Clock>().seconds();
    float seconds = 0;
    for (const char* moment : moments) {
        for (; seconds < std::strtof(moment, nullptr); seconds += Clock::step) duel.step();
        strip.take();
    }
    Camera& camera = *the<World>().find("camera")->get<Camera>();
    camera.object().setPosition(mapInPlay().position2());
    camera.size = farthest;
    camera.lift = 0;
    strip.take();
    return strip.save(file);
}

}  // namespace

int main(int count, char** arguments) {
    if (count > 3)
        return film(std::atoi(arguments[1]), arguments[2], {arguments + 3, arguments + count}) ? 0 : 1;
    if (count < 3 || std::atoi(arguments[2]) < 1) return explain(usage, count, arguments);
    tellWhatIsTouched(std::atoi(arguments[1]), static_cast<size_t>(std::atoi(arguments[2])));
}
