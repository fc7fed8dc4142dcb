#include "screens/leaderboard/LeaderboardView.h"

#include "engine/time/Tween.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/Effect.h"
#include "screens/leaderboard/LeaderboardItem.h"
#include "screens/leaderboard/LeaderboardTipsView.h"
#include "screens/profile/reloadProfile.h"

using UI::Common::Effect;

namespace {
const Registered<LeaderboardView> registered("LeaderboardView");
}

void LeaderboardView::describe(Fields& f) {
    f("_content", _content)("_leaderboardItem", _leaderboardItem)("_bottom", _bottom)("_loading", _loading);
    f("_objloginBtn", _objloginBtn)("_loginBtn", _loginBtn)("_objTipBtn", _objTipBtn);
    f("_alertDialog", _alertDialog);
    f.operation("LoginBtnClick", &LeaderboardView::LoginBtnClick);
    f.operation("TipBtnClick", &LeaderboardView::TipBtnClick);
    f.operation("OnCloseBtnClick", &LeaderboardView::OnCloseBtnClick);
}

void LeaderboardView::OnInit() {
    _bottom->hide();
    _alertDialog->object().hide();
    if (cloud().Authenticated()) loadBoard();
    else offerLogin();
}

void LeaderboardView::TipBtnClick() {
    Effect::rebound(_objTipBtn, [this] {
        _alertDialog->object().show();
        _alertDialog->init("UI/Tips", "RANKING/Tips");
    });
}

// ---- the list; the service may answer when the view is gone

void LeaderboardView::loadBoard() {
    _objloginBtn->hide();
    PlayLoadAni();
    cloud().LoadLeaderboard([view = Ref<LeaderboardView>(this)](const Cloud::LeaderboardData& board) {
        if (view) view->RenderView(board);
    });
}

void LeaderboardView::RenderView(const Cloud::LeaderboardData& rankData) {
    StopLoadAni();
    const std::vector<Cloud::LeaderboardItemData>& entries = rankData._allItemData;
    _bottom->show(!entries.empty());
    for (const Cloud::LeaderboardItemData& entry : entries)
        instantiate(_leaderboardItem, &entry == &entries.back() ? _bottom : _content)
            ->get<LeaderboardItem>()
            ->SetData(entry);
}

void LeaderboardView::PlayLoadAni() {
    StopLoadAni();
    _loading->show();
    _loadingTween = &turnBy(*_loading, -360, 1).ease(Ease::linear).loop();
}

void LeaderboardView::StopLoadAni() {
    kill(_loadingTween.get());
    _loading->hide();
}

// ---- signing in

void LeaderboardView::offerLogin() {
    StopLoadAni();
    _objloginBtn->show();
    _loginBtn->interactable = true;
}

void LeaderboardView::LoginBtnClick() {
    Effect::rebound(&_loginBtn->object(), [this] {
        if (!cloud().Authenticated()) logIn();
    });
}

void LeaderboardView::logIn() {
    const Ref<LeaderboardView> view(this);
    const auto offerAgain = [view] {
        if (view) view->offerLogin();
    };
    const auto result = [offerAgain](bool isSuccess) {
        if (!isSuccess) offerAgain();
    };
    const auto loaded = [view, loadCallback = _loadCallback] {
        reloadProfile();
        if (loadCallback) loadCallback();
        if (view) view->loadBoard();
    };
    _loginBtn->interactable = false;
    PlayLoadAni();
    cloud().Authenticate(result, loaded, offerAgain);
    StatUtilEvent::OnLoginClickEvent("login_click");
}
