#include "profile/economy/SkinManager.h"

#include "engine/draw/Picture.h"
#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/QualityColorConfig.h"
#include "profile/economy/VideoTimes.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace Skin {

namespace {

const AvatarConfig::Avatar& row(int id) {
    return ConfigsManager::getInstance().GetAvatarConfig().getAvatar(id);
}

Saved<std::vector<int>>& owned() {
    return UserDataManager::GetInstance().UnlockSkins;
}

VideoTimes::List& videoTimes() {
    return UserDataManager::GetInstance().skinVideoTimes;
}

}  // namespace

SkinManager::SkinManager()
    : _skins(ConfigsManager::getInstance().GetAvatarConfig().avatars),
      _pools(_skins, "BanSkinKey",
             {"PlayerOneSingle", "PlayerOneDouble", "PlayerTwoDouble", "LevelModel", "RankModel",
              "TeamPlayerOne", "TeamPlayerTwo", "TeamPlayerThree", "TeamPlayerFour", "PlayerOneAI",
              "Network"}) {}

// What everybody has is stored with the next skin that is won.
void SkinManager::load() {
    for (const int id : _skins.all({UnlockItemSource::DEFAULT}))
        if (!checkSkinIsUnlock(id)) owned()->push_back(id);
    _pools.load(*owned());
    VideoTimes::start(videoTimes(), _skins, *owned());
    _prizes.start(suits(), *owned());
}

// Those that cover the whole body.
SkinManager::Ids SkinManager::suits() const {
    Ids ids = _skins.usable({});
    std::erase_if(ids, [](int id) { return row(id).pos < 3; });
    return ids;
}

bool SkinManager::checkSkinIsUnlock(int index) const {
    return index == 0 || contains(*owned(), index);
}

bool SkinManager::checkSkinIsUnlock(const Ids& skinList) const {
    return std::all_of(skinList.begin(), skinList.end(), [this](int id) { return checkSkinIsUnlock(id); });
}

std::string SkinManager::GetUnlockSkinString() const {
    return std::to_string(owned()->size());
}

SkinManager::Ids SkinManager::getUnlockSkinList() const {
    Ids ids = *owned();
    _skins.dropUnusable(ids);
    return _skins.asPlayersSeeThem(std::move(ids));
}

SkinManager::Ids SkinManager::getLockSkinList() const {
    Ids ids = _skins.all({});
    std::erase_if(ids, [this](int id) { return checkSkinIsUnlock(id); });
    return _skins.asPlayersSeeThem(std::move(ids));
}

void SkinManager::unlockNewSkin(int index) {
    if (!_skins.has(index) || checkSkinIsUnlock(index)) return;
    Ids ids = *owned();
    ids.push_back(index);
    owned() = ids;
    _pools.join(index);
    _prizes.won(index, suits(), newHeroSkin);
    skinUnlockEvent(index);
}

bool SkinManager::OnVedioUnlockSkin(int skinID, int times) {
    if (!_skins.has(skinID)) return false;
    const UnlockItemSource source = getSkinSource(skinID);
    if (source == UnlockItemSource::VIDEO || source == UnlockItemSource::GOLDORVIDEO) {
        minusSkinVideoTimes(skinID, times);
        skinVideoEvent(skinID);
        if (!CheckSkinVedioFinish(skinID)) return false;
    }
    unlockNewSkin(skinID);
    return true;
}

void SkinManager::minusSkinVideoTimes(int skinID, int times) {
    VideoTimes::watched(videoTimes(), skinID, times);
}

int SkinManager::getSkinVideoTimes(int skinID) const {
    return VideoTimes::left(videoTimes(), skinID);
}

int SkinManager::getskinVideoTimesMax(int skinID) const {
    return row(skinID).vTimes;
}

int SkinManager::getSkinPrice(int skinId) const {
    const AvatarConfig::Avatar& skin = row(skinId);
    if (skin.source != UnlockItemSource::GOLDORVIDEO) return skin.gold;
    return skin.vTimes == 0 ? 0 : skin.gold * getSkinVideoTimes(skinId) / skin.vTimes;
}

int SkinManager::getSkinQuality(int skinId) const {
    return row(skinId).quality;
}

UnlockItemSource SkinManager::getSkinSource(int skinNum) const {
    return row(skinNum).source;
}

Color SkinManager::getSkinQualityColor(int skinId) const {
    return QualityColorConfig::GetQualityColor(getSkinQuality(skinId));
}

std::string SkinManager::getSkinName(int skinIndex) const {
    return the<Language>().text(skinIndex == 0 ? "UI/Random" : "Hero/Hero" + std::to_string(skinIndex));
}

std::string SkinManager::getSkinDesc(int skinIndex) const {
    return skinIndex == 0 ? "" : the<Language>().text("AVATAR/Desc/Head" + std::to_string(skinIndex));
}

const Picture* SkinManager::getSkinIconSprite(int skinId) const {
    if (skinId == 0) return nullptr;
    return resources().get<Picture>(_skins.has(skinId) ? row(skinId).icon : "Pictures/Fighter/plain/head");
}

void SkinManager::OnShowGetSkinDialog(Object* parent, int avatarIndex, int skinNum,
                                      std::function<void()> onAccepted) {
    screens().ShowGetSkinDialog(parent, getSkinQuality(skinNum), avatarIndex, std::move(onAccepted));
}

SkinManager::Ids SkinManager::GetRandomSkin(RandomSkinType randomSkinType) const {
    const Ids* const pool = _pools.find(static_cast<int>(randomSkinType));
    return pool ? *pool : getUnlockSkinList();
}

bool SkinManager::CanRandomSkin(RandomSkinType randomSkinType, int skinID) const {
    return _pools.holds(static_cast<int>(randomSkinType), skinID);
}

bool SkinManager::SetRandomSkin(RandomSkinType randomSkinType, int skinID, bool addRandom) {
    return _pools.set(static_cast<int>(randomSkinType), skinID, addRandom);
}

}  // namespace Skin
