#pragma once
#include "engine/assets/Resources.h"

namespace engine {

// Movements drawn by a designer: what changes below an object, and how, over a time. A `ClipPlayer` plays it.
//
//     {
//         "loop": true,
//         "moves": {
//             "": {"scale": [[0, 1], [0.2, 1.1], [0.4, 1]]},
//             "arm/lamp": {
//                 "position": [[0, [0, 0]], [0.4, [0, 2], "quadraticOut"]],
//                 "shown": [[0, false], [0.1, true]],
//                 "Sprite.color": [[0, "accent"], [0.4, "#FFFFFF00"]]
//             }
//         }
//     }
//
// Each key is [seconds, value], or names how the value is reached, as in a Curve. Places and turns are the
// object's own; a widget's place counts from its anchors, as in templates. Any field of a component can
// change: numbers, vectors and colours run from key to key, all else jumps. Without a "length" a clip is as
// long as its last key.
class Clip : public Asset {
public:
    static constexpr const char* kind = "clip";
    static std::unique_ptr<Clip> load(const std::string& path);
    static const Clip* standIn() { return nullptr; }

    std::string name() const { return path().substr(path().rfind('/') + 1); }

    struct Key {
        float time = 0;
        Value value, ease;
    };
    struct Move {
        std::string object;    // its path below the player
        std::string property;  // "position", "Sprite.color"
        std::vector<Key> keys;
        Value place;  // in the file, for mistakes
    };
    float length = 0;
    bool loop = false;
    std::vector<Move> moves;
};

}  // namespace engine
