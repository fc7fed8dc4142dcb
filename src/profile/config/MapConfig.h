#pragma once
#include "engine/prelude.h"

// All maps, each at the place of its id. 0 stands for a random one.
struct MapConfig {
    struct Map {
        int id = 0;

        void describe(Fields& f) { f("id", id); }
    };
    std::vector<Map> maps;

    void describe(Fields& f) { f("maps", maps); }
};
