#include "screens/framework/GameScreens.h"

#include "engine/assets/Resources.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/framework/UIHandler.h"

void GameScreens::ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                              const std::vector<Value>& paramList) {
    UIHandler::ShowNotices(localiztionKey, defaultValue, paramList);
}

void GameScreens::ShowOffline() {
    UI::OfflineDialogCtrl::ShowInGaming();
}

// There is no such view yet: it is as if the player had closed it.
void GameScreens::OpenLevelPassView(int, int, Done closeCallback) {
    if (closeCallback) closeCallback();
}

Object* GameScreens::OnShow(const std::string& path, Object* parent) {
    if (!resources().prefab(path)) return Screens::OnShow(path, parent);
    return UIHandler::make(path, parent ? parent : UIHandler::toast());
}
