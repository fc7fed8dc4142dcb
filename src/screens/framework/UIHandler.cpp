#include "screens/framework/UIHandler.h"

#include "engine/assets/Resources.h"
#include "engine/device/Device.h"
#include "engine/object/World.h"
#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "screens/collections/LevelPassRewardView.h"
#include "screens/collections/UnlockDialogCtrl.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/NoticeMessage.h"
#include "screens/framework/VersionUpdateDialogCtrl.h"
#include "screens/shop/ShopLayerIAP.h"

#include <utility>

Object* UIHandler::toast() {
    const UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl();
    // The tutorial has no router.
    return router ? router->transToastUI.get() : the<World>().findTagged("ToastUI");
}

Object* UIHandler::mid() {
    const UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl();
    return router ? router->transMidUI.get() : nullptr;
}

Object* UIHandler::make(const std::string& path, Object* parent) {
    const Object* original = resources().prefab(path);
    if (original && parent) return instantiate(original, parent);
    logError("{} can't open: there is no {}", path, original ? "layer for it" : "such template");
    return nullptr;
}

void UIHandler::close(Object& dialog, std::function<void()>& outcome) {
    if (dialog.isMarked()) return;
    dialog.destroy();
    if (const auto call = std::exchange(outcome, {})) call();
}

void UIHandler::ShowNotices(Object* parent, const std::string& content) {
    if (!parent) return;
    for (const UI::NoticeMessage* last : parent->allBelow<UI::NoticeMessage>()) last->object().destroy();
    if (auto* notice = open<UI::NoticeMessage>("Prefabs/UI/NoticeMessage", parent))
        notice->setMessage(content);
}

void UIHandler::ShowNotices(const std::string& localiztionKey) {
    ShowNotices(toast(), the<Language>().text(localiztionKey));
}

void UIHandler::ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                            const std::vector<Value>& paramList) {
    const std::string* text = the<Language>().find(localiztionKey);
    ShowNotices(toast(), formatText(text ? *text : defaultValue, paramList));
}

void UIHandler::OpenLevelPassRewardView(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                        bool isAdvanced, std::function<void()> closeCallback,
                                        const std::string& title) {
    // The shop lies on the upper layer, and would cover what it has given.
    Object* const layer = toast() && toast()->getBelow<ShopLayerIAP>() ? toast() : mid();
    if (auto* view = open<LevelPassRewardView>("Prefabs/UI/LevelPass/LevelPassRewardView", layer))
        view->OnShow(types, ids, isAdvanced, std::move(closeCallback), title);
}

void UIHandler::ShowPlayAdsView(std::function<void(bool)> callback, const std::string& sceneID) {
    if (!callback) callback = [](bool) {};
    if (adverts().IsInterstitialLoaded()) adverts().shownFullScreenVideo(std::move(callback), sceneID);
    else callback(false);
}

void UIHandler::ShowVersionUpdateDialog() {
    Global& run = the<Global>();
    if (std::exchange(run.isUpdatedVersion, true) || run.APPDownLoadPath.empty()) return;
    if (VersionUpdateDialogCtrl::isOutdated(Device::version()))
        make("Prefabs/UI/VersionUpdateDialog", toast());
}

void UIHandler::ShowDiscordDialog() {
    make("Prefabs/UI/DiscordDialog", toast());
}

void UIHandler::ShowShopIAP() {
    make("Prefabs/UI/ShopIAP", toast());
    adverts().EnterAdScenario("rv_chest_freecoin");
}

UI::UnlockDialogCtrl* UIHandler::showUnlockDialog(Pack::PackItemType type, int unlockindex,
                                                  std::function<void(int)> onAccepted,
                                                  std::function<void()> onSkipped,
                                                  std::function<void()> onClosed) {
    auto* dialog = open<UI::UnlockDialogCtrl>("Prefabs/UI/Dialog/UnlockDialog", mid());
    if (!dialog) return nullptr;
    dialog->Init(type, unlockindex);
    dialog->OnAccepted = std::move(onAccepted);
    dialog->OnSkipped = std::move(onSkipped);
    dialog->onClosed = std::move(onClosed);
    return dialog;
}
