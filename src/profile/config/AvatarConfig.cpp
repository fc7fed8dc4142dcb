#include "profile/config/AvatarConfig.h"

#include "profile/config/Rows.h"

#include <algorithm>

const AvatarConfig::Avatar& AvatarConfig::getAvatar(int index) const {
    return rowAt(avatars, index);
}

bool AvatarConfig::compareQuality(int a, int b) const {
    const int first = getAvatar(a).quality, second = getAvatar(b).quality;
    return first != second ? first > second : compare(a, b);
}

int AvatarConfig::count(int pos) const {
    return static_cast<int>(std::ranges::count(avatars, pos, &Avatar::pos));
}
