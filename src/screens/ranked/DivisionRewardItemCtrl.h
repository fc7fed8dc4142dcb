#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "profile/config/DivisionRewardConfig.h"

class TierBadge;

namespace UI::RankUI {

// The card of a division's reward: what it takes, what it brings, and the button that takes it once the
// division was reached.
class DivisionRewardItemCtrl : public Component {
public:
    void describe(Fields& f) override;
    void init(const DivisionRewardConfig::DivisionReward& reward);
    void updateReceiveButton();
    void receive();

    bool canBeTaken() const;
    bool isTaken() const;

private:
    void showItem(int id, int count);
    void showGetDialog() const;

    Ref<TierBadge> divisionIcon;
    Ref<Text> divisionName, _txtPoints;
    std::vector<Ref<Object>> _stars;
    Ref<Object> items;
    Ref<Button> receiveBtn;
    Ref<Object> receivedImg;
    Ref<Text> txtReceiveBtn;
    DivisionRewardConfig::DivisionReward reward;
};

}  // namespace UI::RankUI
