#include "screens/framework/MainRouteCtrl.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/widgets/Rect.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/BasePageCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/home/HomePageCtrl.h"
#include "screens/modes/FunPatternPageCtrl.h"

using Game::PlayerGradeManager;

namespace {

const Registered<UI::MainRouteCtrl> registered("MainRouteCtrl");

struct Routers {
    Ref<UI::MainRouteCtrl> last;  // that was created
};

constexpr const char* templates[] = {"Prefabs/UI/FunPatternPage", "Prefabs/UI/LevelPatternPage",
                                     "Prefabs/UI/RankPatternPage", "Prefabs/UI/TeamBattlePage",
                                     "Prefabs/UI/NetworkPatternPage"};

void tellGrade(const char* notice, int grade) {
    UIHandler::ShowNotices(notice, "", {grade, Weapon::WeaponManager::getInstance().countOwned()});
}

}  // namespace

namespace UI {

MainRouteCtrl* MainRouteCtrl::GetMainRouteCtrl() {
    if (MainRouteCtrl* last = the<Routers>().last.get()) return last;
    const Object* router = the<World>().find("Canvas/Router");
    return router ? router->get<MainRouteCtrl>() : nullptr;
}

void MainRouteCtrl::describe(Fields& f) {
    f("homePageCtrl", homePageCtrl)("transToastUI", transToastUI)("transMidUI", transMidUI);
    f("_objDuelGoldIcon", _objDuelGoldIcon);
    f.operation("showFunPatternPage", &MainRouteCtrl::showFunPatternPage);
    f.operation("ShowFunTwoPlayerPage", &MainRouteCtrl::ShowFunTwoPlayerPage);
    f.operation("showLevelPatternPage", &MainRouteCtrl::showLevelPatternPage);
    f.operation("showRankPatternPage", &MainRouteCtrl::showRankPatternPage);
    f.operation("ShowTeamBattlePage", &MainRouteCtrl::ShowTeamBattlePage);
    f.operation("SetDuelGoldIconActive", &MainRouteCtrl::SetDuelGoldIconActive);
}

void MainRouteCtrl::created() {
    the<Routers>().last = this;
}

void MainRouteCtrl::lateFrame() {
    const auto isShown = [](const auto& page) { return page.second && page.second->isShown(); };
    if (homePageCtrl) homePageCtrl->rest(std::any_of(_pageDic.begin(), _pageDic.end(), isShown));
}

Object* MainRouteCtrl::GetPage(PattenPageType pattenPageType) {
    Ref<Object>& page = _pageDic[pattenPageType];
    if (page) return page.get();
    const size_t type = static_cast<size_t>(pattenPageType);
    if (type >= std::size(templates)) return nullptr;
    page = instantiate(resources().prefab(templates[type]), the<World>().find("Canvas"));
    if (Rect* rect = page->get<Rect>()) rect->setAnchored({});
    auto* ctrl = page->get<Common::BasePageCtrl>();
    if (ctrl && homePageCtrl) {
        ctrl->onShowed = &MainUI::HomePageCtrl::onPageShow;
        ctrl->onClosed = [home = homePageCtrl] {
            if (home) home->onPageClosed();
        };
    }
    return page.get();
}

void MainRouteCtrl::showPage(PattenPageType type) {
    GetPage(type)->get<Common::BasePageCtrl>()->show();
}

void MainRouteCtrl::showFunPatternPage() {
    GetPage(PattenPageType::Fun)->get<MainUI::FunPatternPageCtrl>()->OnShow(Duel::DuelType::One);
}

void MainRouteCtrl::ShowFunTwoPlayerPage() {
    GetPage(PattenPageType::Fun)->get<MainUI::FunPatternPageCtrl>()->OnShow(Duel::DuelType::Two);
}

void MainRouteCtrl::showLevelPatternPage() {
    const UserDataManager& profile = UserDataManager::GetInstance();
    StatUtilEvent::reportProgress("level_click", fmt::format("lv_{}", *profile.LevelGameCount));
    if (PlayerGradeManager::GetInstance().IsUnLockLevelMode()) return showPage(PattenPageType::Level);
    tellGrade("UI/LevelUnlock", ConfigsManager::getInstance().GetSystemConfig().levelUnlock);
}

void MainRouteCtrl::showRankPatternPage() {
    const UserDataManager& profile = UserDataManager::GetInstance();
    StatUtilEvent::reportProgress("rank_click", fmt::format("R_{}", *profile.RankGameCount));
    if (PlayerGradeManager::GetInstance().IsUnLockRankMode()) return showPage(PattenPageType::Rank);
    tellGrade("UI/RankingUnlock", ConfigsManager::getInstance().GetSystemConfig().divisionUnlock);
}

void MainRouteCtrl::ShowTeamBattlePage() {
    if (PlayerGradeManager::GetInstance().IsUnLockTeamMode()) return showPage(PattenPageType::TeamBattle);
    UIHandler::ShowNotices("UI/TeamBattleUnlock", "", {});
}

Common::BasePageCtrl* MainRouteCtrl::ShowNetworkPage() {
    showPage(PattenPageType::NetworkTwo);
    return GetPage(PattenPageType::NetworkTwo)->get<Common::BasePageCtrl>();
}

void MainRouteCtrl::SetDuelGoldIconActive(bool active) {
    if (_objDuelGoldIcon) _objDuelGoldIcon->show(active);
}

}  // namespace UI
