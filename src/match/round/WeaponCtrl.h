#pragma once
#include "engine/prelude.h"

#include "match/state/MatchPages.h"

#include <functional>

class WeaponObject;

// Hands out the weapons at each round: draws those that nobody chose, has them made and hung on the fighters,
// and ties that of the single human to the skill button. Before a campaign round it lets the player pick, and
// the round waits for that.
class WeaponCtrl : public Component {
public:
    // `onInterrupted` runs when the player is asked, `onFinished` when everybody has a weapon.
    void chooseWeapon(const std::function<void()>& onInterrupted, std::function<void()> onFinished);
    void setWeapon();  // those of the blackboard, without asking

private:
    void prepairFunPattern();
    void prepairRankPattern();
    void prepairLevelPattern(const std::function<void()>& onInterrupted);
    void prepairTeamBattlePattern();
    void prepairNetworkPattern();
    void forgetSurprises() const;
    void onChapterWeaponChoose(int weaponNum);
    void active(int fighter, int weaponNum, bool isMainPlayer);
    void SetWeaponColor(WeaponObject& weapon, int fighter) const;
    IChapterWeaponPicker* picker();

    Ref<IChapterWeaponPicker> _chapterWeaponPicker;
    std::function<void()> _onFinished;
};
