#pragma once
#include "engine/prelude.h"
#include "profile/store/Saved.h"

namespace Gold {

// All that adds gold to the player's balance or takes some away, so that whoever shows it can follow. Also
// how many videos for gold are left today. The balance itself is the profile's `gold`.
class GoldManager {
public:
    static GoldManager& getInstance() { return the<GoldManager>(); }
    void load() { checkBuyGoldTime(); }

    int getGold() const;
    void addGold(int g);
    bool minusGold(int g);                         // false, and nothing is taken, when there is less
    Event<int> goldRefreshEvent;                   // the new balance
    Saved<int> allExpendGold{"AllExpendGoldKey"};  // ever spent

    void checkBuyGoldTime();  // the first one of a day brings new videos
    bool canBuyGold();
    int GetGoldReceived() const;  // by the next video; 0 when none is left
    void buyGold(int gold);       // a video was watched for it
    Event<> buyGoldCountChangeEvent;
};

}  // namespace Gold
