#include "engine/time/Ease.h"

#include <cmath>

namespace engine {

float eased(Ease ease, float part) {
    const float left = 1 - part;
    switch (ease) {
        case Ease::linear: return part;
        case Ease::quadraticIn: return part * part;
        case Ease::quadraticOut: return 1 - left * left;
        case Ease::sineIn: return part < 1 ? 1 - std::cos(part * 90 * degreesToRadians) : 1;
        case Ease::quinticOut: return 1 - left * left * left * left * left;
    }
    return part;
}

}  // namespace engine
