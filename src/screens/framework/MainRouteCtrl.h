#pragma once
#include "engine/prelude.h"

#include <map>

namespace UI {

namespace Common {
class BasePageCtrl;
}
namespace MainUI {
class HomePageCtrl;
}

enum class PattenPageType { Fun, Level, Rank, TeamBattle, NetworkTwo };

// The router of a scene: the layers that dialogs and views lie on, and the mode pages, each made once. It
// stands at "Canvas/Router". Templates of pages and dialogs say everything about their look; the router only
// finds and opens them. UIHandler opens the dialogs.
class MainRouteCtrl : public Component {
public:
    // That of the running scene; nothing in a scene without one.
    static MainRouteCtrl* GetMainRouteCtrl();

    void describe(Fields& f) override;
    void created() override;
    void lateFrame() override;

    Object* GetPage(PattenPageType pattenPageType);  // made when it isn't there yet, and not shown by this
    void showFunPatternPage();
    void ShowFunTwoPlayerPage();
    // Those three tell the reason instead while the player's grade is too low.
    void showLevelPatternPage();
    void showRankPatternPage();
    void ShowTeamBattlePage();
    // The page of the network mode, for whoever runs the room. It stays empty until he fills it.
    Common::BasePageCtrl* ShowNetworkPage();
    void SetDuelGoldIconActive(bool active);

    Ref<MainUI::HomePageCtrl> homePageCtrl;  // only the home scene has one
    Ref<Object> transToastUI;                // dialogs, notices, the loading page
    Ref<Object> transMidUI;                  // full views, below the dialogs

private:
    void showPage(PattenPageType type);

    Ref<Object> _objDuelGoldIcon;
    std::map<PattenPageType, Ref<Object>> _pageDic;
};

}  // namespace UI
