#include "screens/maps/MapSelectView.h"

#include "engine/store/Preferences.h"
#include "engine/widgets/Layout.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/EventParameters.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/LevelPassType.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/framework/Effect.h"
#include "screens/maps/MapChoice.h"

#include <algorithm>

using Duel::DuelType;
using Map::MapManager;

namespace {

const Registered<MapSelectView> registered("MapSelectView");

constexpr const char* FIRST_OPEN_MAP_SELECT_VIEW = "FIRST_OPEN_MAP_SELECT_VIEW";

// As players see them, but first those that can be chosen.
std::vector<int> listed() {
    const MapConfig& maps = ConfigsManager::getInstance().GetMapConfig();
    const bool isNetwork = MapChoice::mode() == DuelType::NetworkTwo;
    std::vector<int> ids = MapManager::GetInstance().mapIDs;
    std::erase_if(ids, [&](int id) {
        const MapConfig::Map& map = maps.GetMap(id);
        return map.isDisable || (isNetwork && id != 0 && !map.isNetwork);
    });
    std::stable_partition(ids.begin(), ids.end(),
                          [](int id) { return MapManager::GetInstance().isUnlock(id); });
    return ids;
}

void reportOpening() {
    const DuelType mode = MapChoice::mode();
    const auto report = [mode](const char* game) {
        StatUtilEvent::report("map_click", {EventParameters::levelId(mode), {"game_modle", game}});
    };
    switch (mode) {
        case DuelType::One: return report("g_1");
        case DuelType::Two: return report("g_2");
        case DuelType::TeamBattle: return report("g_3");
        case DuelType::NetworkTwo: return report("g_6");
        default: return;
    }
}

}  // namespace

void MapSelectView::describe(Fields& f) {
    f("_mapItem", _mapItem)("_mapItemParent", _mapItemParent)("_itemScroll", _itemScroll);
    f("_hint", _hint)("_confirm", _confirm);
    f.operation("OnConfirmButtonClick", &MapSelectView::OnConfirmButtonClick);
}

void MapSelectView::OnShowMapView(UI::MainUI::MapPickerCtrl& mapPicker) {
    _mapPickerCtrl = &mapPicker;
    InitItem();
    reportOpening();
    MapManager::GetInstance().mapUnlockCallback.add(this, &MapSelectView::OnMapUnlock);
}

void MapSelectView::InitItem() {
    const MapConfig& maps = ConfigsManager::getInstance().GetMapConfig();
    const int current = MapChoice::current();
    for (const int id : listed()) {
        auto& item = *instantiate(_mapItem.get(), _mapItemParent.get())->get<MapSelectItem>();
        item.OnMapSelect = [this](MapSelectItem& it, int mapID) { OnMapItemClick(it, mapID); };
        item.duelType = _mapPickerCtrl->pool();
        item.SetMapID(id, maps.GetMap(id).isNew);
        item.SetSelectState(false);
        _mapSelectItems.emplace_back(&item);
        if (id == current || !_curSelectItem) _curSelectItem = &item;
    }
    select(*_curSelectItem);
    layOut(object());
    Preferences& seen = the<Preferences>();
    if (seen.getInt(FIRST_OPEN_MAP_SELECT_VIEW) == 1) return showRowOf(*_curSelectItem);
    seen.setInt(FIRST_OPEN_MAP_SELECT_VIEW, 1);
    _hint->play();
}

void MapSelectView::select(MapSelectItem& item) {
    _curSelectItem->SetSelectState(false);
    _curSelectItem = &item;
    item.SetSelectState(true);
    _mapSelectId = item.MapID();
}

// With the row above it, so that it is seen that there is more.
void MapSelectView::showRowOf(const MapSelectItem& item) {
    const Rect& first = *_mapSelectItems.front()->object().get<Rect>();
    const float row = first.size().y,
                down = first.anchored().y - item.object().get<Rect>()->anchored().y - row;
    const float hidden = _itemScroll->content()->size().y - Rect::boxOf(_itemScroll->object()).size().y;
    if (hidden > 0) _itemScroll->setPlace({0, 1 - std::clamp(down / hidden, 0.0f, 1.0f)});
}

void MapSelectView::OnMapItemClick(MapSelectItem& item, int mapID) {
    if (!MapManager::GetInstance().isUnlock(mapID)) return showWayTo(mapID);
    MapChoice::keep(mapID);
    select(item);
}

// The season pass, unless a chapter gives it.
void MapSelectView::showWayTo(int mapID) {
    if (const ChapterConfig::Chapter* chapter = Level::ChapterManager::getInstance().getChapterByMap(mapID))
        return screens().ShowNotices("UI/MapLock", "", {chapter->id});
    screens().OpenLevelPassView(LevelPassType::Map, mapID, {});
    StatUtilEvent::OnLevelPassShowEvent("pass_show", "3_3", 0, 0, mapID);
}

void MapSelectView::OnMapUnlock(int mapID) {
    for (const Ref<MapSelectItem>& item : _mapSelectItems)
        if (item->MapID() == mapID) item->OnUnlock();
}

void MapSelectView::OnConfirmButtonClick() {
    UI::Common::Effect::rebound(_confirm, [this] {
        const DuelType mode = MapChoice::mode();
        StatUtilEvent::OnEventLevelMode(
            "map_close", MapSelectManager::GetInstance().IsMapBan(_curSelectItem->duelType), _mapSelectId);
        if (_mapPickerCtrl && mode != DuelType::NetworkTwo) _mapPickerCtrl->updateMapImage(_mapSelectId);
        else if (_mapPickerCtrl && _mapPickerCtrl->onChanged) _mapPickerCtrl->onChanged(_mapSelectId);
        object().destroy();
    });
}
