#pragma once
#include "engine/prelude.h"

enum class StoreGiftType { NoAds, NewUser };

// The two packs that the shop would offer for money: one without adverts, and one for new players in their
// first three days.
class StoreGiftManager {
public:
    static constexpr int NOADS_SHOP_ID = 1, NEWUSER_SHOP_ID = 7;  // rows of the shop's table
    static StoreGiftManager& GetInstance() { return the<StoreGiftManager>(); }
    void load();

    bool IsStoreGiftShow(StoreGiftType storeGiftType) const;
    void OpenStoreGiftDialog(int shopID);
    int64_t newUserEndTime = 0;  // in ticks of the player's clock; 0: over
};
