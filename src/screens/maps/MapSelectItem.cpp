#include "screens/maps/MapSelectItem.h"

#include "engine/assets/Resources.h"
#include "engine/store/Language.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/maps/MapChoice.h"

using Map::MapManager;

namespace {
const Registered<MapSelectItem> registered("MapSelectItem");
}

void MapSelectItem::describe(Fields& f) {
    f("_objSelectImage", _objSelectImage)("_mark", _mark)("_imgMapIcon", _imgMapIcon)("_objLock", _objLock);
    f("_objRandom", _objRandom)("_objBanRandom", _objBanRandom)("_objNew", _objNew);
    f("_objGoldMask", _objGoldMask)("_objMask", _objMask)("_objPassLock", _objPassLock);
    f("_objPassLock2", _objPassLock2)("_txtLockTips", _txtLockTips)("_txtGold", _txtGold);
    f.operation("OnMapClick", &MapSelectItem::OnMapClick);
    f.operation("OnRandomClick", &MapSelectItem::OnRandomClick);
}

void MapSelectItem::SetMapID(int id, bool isNew) {
    _mapID = id;
    _imgMapIcon->picture = GetMapSprite();
    _objNew->show(isNew);
    showState();
}

void MapSelectItem::showState() {
    _isUnlock = MapManager::GetInstance().isUnlock(_mapID);
    isCanRandom = MapSelectManager::GetInstance().IsMapCanRandom(_mapID, duelType);
    _objMask->show(!_isUnlock);
    if (!_isUnlock) showLock();
    _objRandom->show(_isUnlock && _mapID != 0);
    _objBanRandom->show(!isCanRandom);
}

// The template shows a plain lock, for maps that are won in chapters.
void MapSelectItem::showLock() {
    const MapConfig::Map& map = ConfigsManager::getInstance().GetMapConfig().GetMap(_mapID);
    const ChapterConfig::Chapter* chapter = Level::ChapterManager::getInstance().getChapterByMap(_mapID);
    _objLock->show(map.get == 3);
    _objGoldMask->show(map.get == 1 || map.get == 2);
    _objPassLock->show(map.get == 4);
    _objPassLock2->show(map.get == 5);
    if (map.get == 2) _txtGold->set(std::to_string(map.gold));
    _txtLockTips->object().show(chapter);
    if (chapter) _txtLockTips->setKey("UI/MapLock", chapter->id);
}

const Picture* MapSelectItem::GetMapSprite() const {
    return _mapID > 0 ? MapManager::GetInstance().TryGetSprite(_mapID)
                      : resources().get<Picture>(the<Language>().text("UI/Img/Random1"));
}

void MapSelectItem::SetSelectState(bool isSelected) {
    _objSelectImage->show(isSelected);
    _mark->show(isSelected);
}

void MapSelectItem::OnMapClick() {
    if (OnMapSelect) OnMapSelect(*this, _mapID);
}

void MapSelectItem::OnRandomClick() {
    if (_mapID == 0 || !_isUnlock || !MapChoice::setRandom(duelType, _mapID, !isCanRandom)) return;
    isCanRandom = !isCanRandom;
    _objBanRandom->show(!isCanRandom);
    if (!isCanRandom) StatUtilEvent::OnEventLevelMode("map_ban", _mapID, -1);
}
