#pragma once
#include "engine/prelude.h"
#include "profile/config/LevelPassType.h"
#include "profile/store/Saved.h"

// The season pass: rewards for the player's grade, a level a row of its table. Each level has a free reward,
// and some have another one on the advanced track. That track opens with the first video watched for it, and
// each of its rewards waits until enough of them were watched in all. Also hands out rewards by type and id,
// for the pass and for codes.
class LevelPassManager {
public:
    static constexpr int LevelPassShopID = 8;  // row of the shop's table
    static LevelPassManager& GetInstance() { return the<LevelPassManager>(); }
    void load();

    // ---- what can be taken
    bool CanReceive() const { return _canReceive; }  // anything at all, when it was last checked
    bool CheckCanReceive();
    Event<> canReceiveChangeEvent;
    bool CanReceived(int level, bool isAdvanced) const;
    bool HasReceived(int level, bool isAdvanced) const;
    bool IsLock(int level) const;  // on the advanced track
    int GetRewardCount() const;    // that wait, whether or not their videos were watched
    int GetAdvancedRewardCount() const;

    // ---- taking it
    // False when it was taken before. Whether it is due, the caller knows from CanReceived.
    bool ReceiveReward(int level, bool isAdvanced);
    void GetReward(const std::vector<LevelPassType>& types, const std::vector<int>& ids);

    // ---- the advanced track
    void ActiveAdvancedPass();
    void SetVideoTime() { ++_watched; }  // one more was watched
    // How far the videos reach: the level that they go towards among those that the player's grade has
    // opened, and how many of its own have been watched.
    struct VideoTime {
        int watched = 0, needWatch = 0;  // needWatch 0: all levels are done
    };
    VideoTime GetVideoTime() const;
    // For reports: the same over all levels, as its number and `watched`.
    std::pair<int, int> GetPassadData() const;
    bool CanShowPassUnLock(int level) const;  // the last video has completed a level
    int FindCenterPos() const;                // row to scroll to

    bool isActive = true;  // the season runs
    bool autoShow = true;  // the pass may still open by itself in this run
    bool activeAdvanced() const { return _activeAdvanced != 0; }

private:
    // A level that asks for videos.
    struct Step {
        int level, videos;
    };
    std::vector<Step> steps(int grade) const;  // that this grade has opened
    size_t reach(const std::vector<Step>& steps, int& watched) const;
    bool isWatched(int level) const;
    bool isOnPass(int level) const;
    bool CanReceiveReward() const;
    Saved<std::string>& received(bool isAdvanced) { return isAdvanced ? _advancedReceived : _received; }

    // A mark a level, "1" for what was taken.
    Saved<std::string> _received{"LevelPassReceiveKey"}, _advancedReceived{"LevelPassAdvancedReceiveKey"};
    Saved<int> _activeAdvanced{"LevelPassAdvancedKey"};
    Saved<int> _watched{"LevelPassWatchVideoTimeKey"};
    bool _canReceive = false;
};
