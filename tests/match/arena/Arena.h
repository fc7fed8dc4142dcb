#pragma once
#include "common/Scenery.h"
#include "common/TestApp.h"
#include "engine/assets/Resources.h"
#include "match/arena/MapReset.h"

#include <algorithm>
#include <cmath>

// A map by itself, without fighters.
struct Arena : TestApp {
    explicit Arena(int map)
        : objects(*instantiate(resources().prefab("Prefabs/Map/Map_" + std::to_string(map)))) {}

    Object& part(const std::string& path) const { return *objects.find(path); }
    long shownBelow(const std::string& path) const {
        return std::ranges::count_if(part(path).children(), &Object::isShown);
    }
    MapReset& reset() const { return *objects.get<MapReset>(); }
    void wait(float seconds) {
        for (long i = std::lround(seconds / Clock::step); i > 0; --i) app->frame(Clock::step);
    }
    // Lets a weight fall onto a part.
    Object& drop(const std::string& path, float speed) const {
        Object& weight = build("weight", part(path).position2() + Vec2(0, 0.7f),
                               R"({"Body": {"mass": 8}, "BoxCollider": {}})");
        weight.get<Body>()->setVelocity({0, -speed});
        return weight;
    }

    Object& objects;
};
