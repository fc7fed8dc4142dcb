#include "screens/profile/reloadProfile.h"

#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/home/HomePageCtrl.h"

void reloadProfile() {
    UserDataManager::GetInstance().Refresh();
    Weapon::WeaponManager::getInstance().RefreshUnlockWeapon();
    Skin::SkinManager::getInstance().RefreshUnlockSkin();
    Game::PlayerGradeManager::GetInstance().Refresh();
    Rank::RankManager::getInstance().Refresh();
    CupManager::getInstance().CupRefresh();
    const UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl();
    if (router && router->homePageCtrl) router->homePageCtrl->Refresh();
}
