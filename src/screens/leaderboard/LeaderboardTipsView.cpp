#include "screens/leaderboard/LeaderboardTipsView.h"

#include "screens/framework/Effect.h"

namespace {
const Registered<LeaderboardTipsView> registered("LeaderboardTipsView");
}

void LeaderboardTipsView::describe(Fields& f) {
    f("_title", _title)("_detail", _detail)("yesBtn", yesBtn);
    f.operation("btnYes", &LeaderboardTipsView::btnYes);
}

void LeaderboardTipsView::init(const std::string& titleKey, const std::string& detailKey) {
    _title->setKey(titleKey);
    _detail->setKey(detailKey);
}

void LeaderboardTipsView::btnYes() {
    UI::Common::Effect::rebound(yesBtn, [this] { object().hide(); });
}
