#include "screens/ranked/DivisionRewardDialogCtrl.h"

#include "engine/widgets/Layout.h"
#include "engine/widgets/ScrollView.h"
#include "profile/config/ConfigsManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/ranked/DivisionRewardItemCtrl.h"
#include "screens/ranked/RankPatternPageCtrl.h"

#include <algorithm>

namespace {
const Registered<UI::RankUI::DivisionRewardDialogCtrl> registered("DivisionRewardDialogCtrl");
}

namespace UI::RankUI {

void DivisionRewardDialogCtrl::describe(Fields& f) {
    f("contentTf", contentTf)("_scroll", _scroll)("_rankPage", _rankPage);
    f.operation("close", &DivisionRewardDialogCtrl::close);
}

void DivisionRewardDialogCtrl::enabled() {
    if (_cards.empty()) createCards();
    for (const auto& card : _cards) card->updateReceiveButton();
    if (!_cards.empty()) scrollTo(nextCard().object());
}

void DivisionRewardDialogCtrl::createCards() {
    for (const auto& reward : ConfigsManager::getInstance().GetDivisionRewardConfig().divisionRewards)
        if (auto* card =
                UIHandler::open<DivisionRewardItemCtrl>("Prefabs/UI/Rank/DivisionRewardItem", contentTf)) {
            card->init(reward);
            _cards.emplace_back(card);
        }
}

// The first that can be taken; else the one to fight for.
const DivisionRewardItemCtrl& DivisionRewardDialogCtrl::nextCard() const {
    auto next = std::ranges::find_if(_cards, [](const auto& card) { return card->canBeTaken(); });
    if (next == _cards.end())
        next = std::ranges::find_if(_cards, [](const auto& card) { return !card->isTaken(); });
    return next == _cards.end() ? *_cards.back() : **next;
}

void DivisionRewardDialogCtrl::scrollTo(const Object& card) {
    layOut(_scroll->object());
    const Box row = Rect::boxOf(*contentTf);
    const float window = Rect::boxOf(_scroll->object()).size().x;
    const float way = card.localPosition().x - row.min.x - window / 2;
    _scroll->setPlace({std::clamp(way / std::max(1.0f, row.size().x - window), 0.0f, 1.0f), 0});
}

void DivisionRewardDialogCtrl::close() {
    if (_rankPage) _rankPage->CheckRedDot();
    object().hide();
}

}  // namespace UI::RankUI
