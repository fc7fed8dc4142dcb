#pragma once
#include "profile/store/Saved.h"

namespace Game {

// What the player spent gold on first; for the events that are reported.
enum class FirstCostType { Weapon = 1, Skin, Chest_1, Chest_2, Revive };

// The offer of gold for a video after a new grade, rewards that count twice, and the note that the player has
// begun to spend gold. Whoever opens the offer subscribes the two handlers to the adverts' events before it
// asks for the video.
class GradeUpRewardManager : public Referable {
public:
    static constexpr int goldForVideo = 80;
    static GradeUpRewardManager& GetInstance() { return the<GradeUpRewardManager>(); }

    void OnCosetFlag(FirstCostType type, int id);  // gold was spent

    bool IsEmpty() const { return _curRewardCount <= 0; }
    int OnReward(int curRewrd);  // uses one of the double rewards, and answers what it makes of this one

    void handleRewardAccept();
    void handleRewardFailAccept();
    void OnViewDestory();
    bool IsAutoAds = false;  // the video started by itself when the offer's time was over

private:
    void AddGoldReward();

    Saved<int> _curRewardCount{"GradeUpReward_curRewardCount"};
    Saved<int> _costFlag{"GradeUpReward_costFlag"};
};

}  // namespace Game
