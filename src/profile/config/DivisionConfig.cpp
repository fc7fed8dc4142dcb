#include "profile/config/DivisionConfig.h"

#include <algorithm>

const DivisionConfig::Division& DivisionConfig::getDivision(int id) const {
    static const Division none;
    if (divisions.empty()) return none;
    return divisions[std::clamp(id, 0, static_cast<int>(divisions.size()) - 1)];
}
