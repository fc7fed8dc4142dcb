#include "screens/maps/MapPickerCtrl.h"

#include "engine/store/Language.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/progression/ChapterManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/maps/MapChoice.h"
#include "screens/maps/MapSelectView.h"

using Duel::DuelType;
using Map::MapManager;

namespace {

const Registered<UI::MainUI::MapPickerCtrl> registered("MapPickerCtrl");

constexpr float fadeTime = 0.5f, showTime = 1;  // seconds

const MapConfig::Map& mapOf(int id) {
    return ConfigsManager::getInstance().GetMapConfig().GetMap(id);
}

}  // namespace

namespace UI::MainUI {

void MapPickerCtrl::describe(Fields& f) {
    f("mapImage", mapImage)("mapLockMask", mapLockMask)("txtLockTips", txtLockTips);
    f("_txtClickTips", _txtClickTips)("_aboveHint", _aboveHint);
    f("_objRandom", _objRandom)("_objNew", _objNew)("_clickButton", _clickButton);
    f.operation("OnMapSelectClick", &MapPickerCtrl::OnMapSelectClick);
}

void MapPickerCtrl::enabled() {
    if (_mapID == 0) updateMapImage(0);
}

void MapPickerCtrl::disabled() {
    StopRandomMapTween();
    if (_view) _view->object().destroy();
}

void MapPickerCtrl::OnMapSelectClick() {
    Common::Effect::rebound(&object(), [this] { _view = UIHandler::ShowMapSelectView(*this); });
}

void MapPickerCtrl::SetNetworkClickState(bool isServer) {
    _clickButton->object().get<Image>()->touchable = isServer;
    Object& hint = _txtClickTips->object();
    if (hint.ownFlag() == isServer) return;
    hint.show(isServer);
    const float strip = Rect::boxOf(hint).size().y;
    for (const Ref<Rect>& part : _aboveHint) part->setHeight(part->size().y + (isServer ? -strip : strip));
}

void MapPickerCtrl::updateMapImage(int mapId) {
    _mapID = mapId;
    StopRandomMapTween();
    _objRandom->show(mapId == 0);
    if (mapId == 0) RandomMapTween();
    else {
        _objNew->show(mapOf(mapId).isNew);
        mapImage->picture = MapManager::GetInstance().TryGetSprite(mapId);
        mapImage->color = {};
    }
    showLock();
}

void MapPickerCtrl::showLock() {
    const bool isLocked =
        MapChoice::mode() != DuelType::NetworkTwo && !MapManager::GetInstance().isUnlock(_mapID);
    mapLockMask->show(isLocked);
    const ChapterConfig::Chapter* chapter = Level::ChapterManager::getInstance().getChapterByMap(_mapID);
    txtLockTips->object().show(isLocked && chapter);
    if (chapter) txtLockTips->setKey("UI/MapLock", chapter->id);
}

// ---- chance decides: one map after another

void MapPickerCtrl::RandomMapTween() {
    if (!counts()) return;
    RandomMapImage();
    Sequence& show = sequence(*this);
    show.call([this] { RandomMapImage(); }).append(fadeTo(*mapImage, 1, fadeTime)).pause(showTime);
    _randomMapTween = &show.append(fadeTo(*mapImage, 0, fadeTime)).unscaled().loop();
}

DuelType MapPickerCtrl::pool() const {
    return duelType.value_or(MapChoice::mode());
}

void MapPickerCtrl::RandomMapImage() {
    const int next = MapSelectManager::GetInstance().GetRandomMap(pool(), false);
    mapImage->picture = MapManager::GetInstance().TryGetSprite(next);
    mapImage->color = Color().withAlpha(0);
    _objNew->show(mapOf(next).isNew);
}

void MapPickerCtrl::StopRandomMapTween() {
    kill(_randomMapTween);
}

}  // namespace UI::MainUI
