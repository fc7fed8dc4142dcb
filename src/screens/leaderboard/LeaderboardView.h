#pragma once
#include "engine/widgets/Control.h"
#include "neighbours/Cloud.h"

class LeaderboardTipsView;
namespace engine {
class Tween;
}

// The players with the most trophies. The service's last entry, which is the player's own, stays at the foot
// while the others roll. Who is not signed in gets a button for that instead. Nothing in the game opens it as
// long as there is no service.
class LeaderboardView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override { OnInit(); }

    std::function<void()> _loadCallback;  // the profile of another device was taken over

private:
    void OnInit();
    void loadBoard();
    void RenderView(const Cloud::LeaderboardData& rankData);
    void PlayLoadAni();
    void StopLoadAni();
    void LoginBtnClick();
    void logIn();
    void offerLogin();
    void TipBtnClick();
    void OnCloseBtnClick() { object().destroy(); }

    Ref<Object> _content, _leaderboardItem, _bottom, _loading;
    Ref<Object> _objloginBtn;  // with the words that belong to it
    Ref<Control> _loginBtn;
    Ref<Object> _objTipBtn;
    Ref<LeaderboardTipsView> _alertDialog;
    Ref<Tween> _loadingTween;
};
