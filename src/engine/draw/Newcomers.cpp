#include "engine/draw/Newcomers.h"

#include <algorithm>

namespace engine {

void Newcomers::turnTo(const void* widget) {
    _now.push_back(widget);
}

void Newcomers::endPicture() {
    _before.swap(_now);
    _now.clear();
    std::ranges::sort(_before);
}

bool Newcomers::haveTheTurn() const {
    return !_now.empty() && !std::ranges::binary_search(_before, _now.back());
}

}  // namespace engine
