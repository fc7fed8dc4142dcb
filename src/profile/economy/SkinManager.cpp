#include "profile/economy/SkinManager.h"

#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/store/UserDataManager.h"

namespace Skin {

namespace {

const std::vector<AvatarConfig::Avatar>& table() {
    return ConfigsManager::getInstance().GetAvatarConfig().avatars;
}

// Tables grow and shrink between versions of the game.
bool exists(int id) {
    return id > 0 && static_cast<size_t>(id) < table().size();
}

std::vector<int> asPlayersSeeThem(std::vector<int> ids) {
    std::sort(ids.begin(), ids.end(), [](int a, int b) { return table()[a].index < table()[b].index; });
    return ids;
}

}  // namespace

// What everybody has is stored with the next skin that is won.
void SkinManager::load() {
    for (const AvatarConfig::Avatar& skin : table())
        if (skin.source == UnlockItemSource::DEFAULT && !checkSkinIsUnlock(skin.id))
            UserDataManager::GetInstance().UnlockSkins->push_back(skin.id);
}

bool SkinManager::checkSkinIsUnlock(int index) const {
    const std::vector<int>& owned = *UserDataManager::GetInstance().UnlockSkins;
    return std::find(owned.begin(), owned.end(), index) != owned.end();
}

void SkinManager::unlockNewSkin(int index) {
    if (!exists(index) || checkSkinIsUnlock(index)) return;
    std::vector<int> owned = *UserDataManager::GetInstance().UnlockSkins;
    owned.push_back(index);
    UserDataManager::GetInstance().UnlockSkins = owned;
    skinUnlockEvent(index);
}

std::vector<int> SkinManager::getUnlockSkinList() const {
    std::vector<int> ids = *UserDataManager::GetInstance().UnlockSkins;
    std::erase_if(ids, [](int id) { return !exists(id) || table()[id].isDisable; });
    return asPlayersSeeThem(std::move(ids));
}

std::vector<int> SkinManager::getLockSkinList() const {
    std::vector<int> ids;
    for (const AvatarConfig::Avatar& skin : table())
        if (!checkSkinIsUnlock(skin.id)) ids.push_back(skin.id);
    return asPlayersSeeThem(std::move(ids));
}

std::vector<int> SkinManager::GetRandomSkin(RandomSkinType) const {
    return getUnlockSkinList();
}

}  // namespace Skin
