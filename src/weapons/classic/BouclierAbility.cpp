#include "weapons/classic/BouclierAbility.h"

namespace {
const Registered<BouclierAbility> registered("BouclierAbility");
}

void BouclierAbility::describe(Fields& f) {
    f("sizeMax", sizeMax)("growFactor", growFactor)("_shieldTime", _shieldTime);
    f("_transShield", _transShield)("_shieldRotateSpeed", _shieldRotateSpeed);
}

void BouclierAbility::enabled() {
    _shieldTempTime = 0;
    resize(0);
}

void BouclierAbility::step() {
    if (_shieldTempTime < _shieldTime) {
        if (size < sizeMax) resize(size + growFactor);
        else _shieldTempTime += Clock::step;
    } else if (size < growFactor) {
        object().hide();
    } else {
        resize(size - growFactor);
    }
}

void BouclierAbility::frame() {
    if (_transShield) _transShield->turn(_shieldRotateSpeed);
}

void BouclierAbility::resize(float to) {
    size = to;
    object().setLocalScale({size, size, 1});
}
