#include "profile/config/AvatarConfig.h"

#include "profile/config/Rows.h"

const AvatarConfig::Avatar& AvatarConfig::getAvatar(int index) const {
    return rowAt(avatars, index);
}
