// The openers of the profile's pages.
#include "screens/framework/UIHandler.h"
#include "screens/profile/PlayerDataView.h"
#include "screens/profile/PlayerIconChangeView.h"

void UIHandler::ShowPlayerDataView(std::function<void()> callback, std::function<void()> loadCallback) {
    auto* view = open<PlayerDataView>("Prefabs/UI/PlayerDataView", mid());
    if (!view) return;
    view->_callBack = std::move(callback);
    view->_loadCallBack = std::move(loadCallback);
}

void UIHandler::ShowPlayerIconChangeView(std::function<void()> callback) {
    if (auto* view = open<PlayerIconChangeView>("Prefabs/UI/Data/PlayerIconChangeView", mid()))
        view->Init(std::move(callback));
}

void UIHandler::ShowPlayerNameView() {
    make("Prefabs/UI/PlayerNameView", mid());
}
