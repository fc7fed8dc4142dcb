#pragma once
#include "engine/prelude.h"

namespace engine {
class ScrollView;
}
namespace UI::MainUI {
class RankPatternPageCtrl;
}

namespace UI::RankUI {

class DivisionRewardItemCtrl;

// The rewards of all divisions, a card each, in a row that opens at the first one that can be taken. It lies
// hidden in the page of ranked play, and makes its cards when it is first seen.
class DivisionRewardDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void close();

private:
    void createCards();
    const DivisionRewardItemCtrl& nextCard() const;
    void scrollTo(const Object& card);

    Ref<Object> contentTf;
    Ref<ScrollView> _scroll;
    Ref<MainUI::RankPatternPageCtrl> _rankPage;  // may be missing
    std::vector<Ref<DivisionRewardItemCtrl>> _cards;
};

}  // namespace UI::RankUI
