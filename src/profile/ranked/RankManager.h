#pragma once
#include "engine/prelude.h"
#include "profile/ranked/RankBuff.h"

namespace Rank {

// What a line of a series' score is for: the how manyth win or loss in a row it was, or that the division
// spared the player the loss.
enum class RankPointType { None, First, Double, Triple, Quadra, Penta, Protect };

struct RankPointInfo {
    RankPointType rpt = RankPointType::None;
    int rankPoint = 0;  // negative for a loss
};

// Ranked play: series of five battles against the computer. Wins bring points and losses cost some, more for
// each further one in a row. The points are the profile's `rankPoint`; they say which division the player is
// in, and that how strong the computer is. Reaching a division for the first time brings a reward, which
// waits until the player takes it.
class RankManager {
public:
    static RankManager& getInstance() { return the<RankManager>(); }
    void load();
    void Refresh() { checkRank(); }  // after a profile from another device was stored

    // ---- the division
    int getCurrRank() const { return _rank; }  // a row of the division table
    int getCurrRankPoint() const;
    int getRankAI() const;
    Event<int> onDivisionAcquired;  // the new one, up or down

    // ---- a series
    void gameStart();
    // A battle was fought. True when it was the last one.
    bool win();
    bool loss();
    bool isSeriesOver() const { return _series.battles >= battlesInSeries; }
    void showSeriesEnd() const;                        // the page with its result
    bool isaMatchMode() const { return _isRankMode; }  // a series was started in this run
    int getPreRank() const { return _series.preRank; }
    int getPreRankPoint() const { return _series.preRankPoint; }
    const std::vector<RankPointInfo>& GetRankPointInfos() const { return _series.infos; }
    int ballteEndScore() const;
    bool isBattleWin() const { return _series.wins > 2; }
    int getRankAddRate() const;  // how much more the wins brought than their base points, in per cent

    // ---- buffs
    RankBuff& getRankBuffByType(RankBuffType t);
    bool activeRankBuff(RankBuffType t);  // false while it is active already

    // ---- rewards of divisions
    bool canReveiveReward() const;  // any
    bool canReveiveReward(int rewardId) const;
    bool hasReceivedReward(int rewardId) const;
    void receiveReward(int rewardId);

private:
    void checkRank();
    void checkBuff();
    void saveRankBuff() const;
    int base(int streak) const;
    void addRankPoint(int p);
    void minusRankPoint(int point);
    void setPoints(int64_t points);
    void endBattle();
    void saveDivisionReward();

    static constexpr int battlesInSeries = 5;
    struct Series {
        int preRank = 0, preRankPoint = 0;  // at its start
        int battles = 0, wins = 0;
        int winsInARow = 0, lossesInARow = 0;
        int originScore = 0, addScore = 0;  // of its wins: base points, and what came on top
        std::vector<RankPointInfo> infos;
    };
    int _rank = 0;
    bool _isRankMode = false;
    Series _series;
    std::vector<std::unique_ptr<RankBuff>> _buffs;
};

}  // namespace Rank
