#pragma once
#include "engine/prelude.h"
#include "neighbours/VideoWait.h"

namespace TurnTable {
struct TurnTableDataConfig;
struct TurnTableProbability;
}  // namespace TurnTable

// The prize wheels. A spin costs gold or a video, and the first one is free. Whatever the wheel then shows
// has been drawn and granted before. After every ten spins of a wheel comes one that brings something new, as
// long as there is anything new on it.
class TurnTableManager {
public:
    using Wheel = TurnTable::TurnTableDataConfig;
    using Done = std::function<void()>;
    static constexpr int spinsUntilSomethingNew = 10;
    static TurnTableManager& GetInstance() { return the<TurnTableManager>(); }

    // `callback` runs once the player has the prize; not at all when nothing came of the spin.
    void TurnTable(int tableID, bool isAds, Done callback, bool isFree);

    int GetTurnTableTotalRewardCount(int tableID) const;  // spins ever made
    // Paid by videos, or free; else paid with gold.
    int GetTurnTableRewardCount(int tableID, bool isAds) const;
    // Until when videos pay for nothing, in ticks of UTC.
    int64_t GetTurnTableAdsCDTime(int turnTableID) const;
    bool IsTurnTableAllReward(int turnTableID) const;  // the player has every weapon and skin on it
    bool IsTurnTableFirstFree(int turnTableID) const;
    void SetTurnTableFirstFree(int turnTableID);  // it was used

private:
    void HandleAdsAccept(const Wheel& wheel, const Done& callback);
    const TurnTable::TurnTableProbability* draw(const Wheel& wheel) const;
    void ShowReward(const Wheel& wheel, const TurnTable::TurnTableProbability& prize, bool isAds);

    VideoWait _video;
};
