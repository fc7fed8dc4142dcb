#include "profile/economy/Prizes.h"

#include "profile/common/RandomUtil.h"

void Prizes::start(const Ids& all, const Ids& owned) {
    _ids.clear();
    std::copy_if(all.begin(), all.end(), std::back_inserter(_ids),
                 [&](int id) { return !contains(owned, id); });
    _isNothingMissing = _ids.empty();
    if (_isNothingMissing) _ids = all;
}

int Prizes::draw() const {
    return RandomUtil::RandomIntList({}, _ids);
}

void Prizes::won(int id, const Ids& all, RedDot& redDot) {
    if (std::erase(_ids, id) > 0) redDot = true;
    if (!_ids.empty()) return;
    _ids = all;
    _isNothingMissing = true;
}
