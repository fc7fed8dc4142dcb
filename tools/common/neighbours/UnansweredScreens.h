#pragma once
#include "common/neighbours/Unanswered.h"
#include "neighbours/Screens.h"

// Nothing opens, and no callback runs. A test overrides what it wants answered.
class UnansweredScreens : public Screens, protected NotesCalls {
public:
    void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                     const std::vector<Value>& paramList) override {
        std::vector<Value> details{localiztionKey, defaultValue};
        details.insert(details.end(), paramList.begin(), paramList.end());
        note("ShowNotices", std::move(details));
    }
    void ShowOffline() override { note("ShowOffline"); }
    Object* OnShow(const std::string& path, Object*) override {
        note("OnShow", {path});
        return nullptr;
    }
    void OpenLevelPassRewardView(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                 bool isAdvanced, Done, const std::string& title) override {
        std::vector<Value> details{title, isAdvanced};
        for (size_t i = 0; i < types.size() && i < ids.size(); ++i)
            details.emplace_back(std::to_string(static_cast<int>(types[i])) + ":" + std::to_string(ids[i]));
        note("OpenLevelPassRewardView", std::move(details));
    }
    void ShowGetItemDialog(const std::vector<Item::ItemData*>& dataList, bool showItemName,
                           const std::string& acceptButtonName, Done, Done, Object*) override {
        note("ShowGetItemDialog", {static_cast<int>(dataList.size()), showItemName, acceptButtonName});
    }
    void ShowItem(Object*, const Object*, Item::ItemData*, bool displayItemName) override {
        note("ShowItem", {displayItemName});
    }
    void ShowGetSkinDialog(Object*, int skinQuality, int avatarIndex, Done) override {
        note("ShowGetSkinDialog", {skinQuality, avatarIndex});
    }
    void ShowTurnTableView(const TurnTable::TurnTableDataConfig&, int rewardIndex,
                           int animationClip) override {
        note("ShowTurnTableView", {rewardIndex, animationClip});
    }
    void ShowRecommendWeapon(const std::vector<int>& lockWeaponList, Done) override {
        note("ShowRecommendWeapon", {static_cast<int>(lockWeaponList.size())});
    }
    void ShowGoldVideoView() override { note("ShowGoldVideoView"); }
    void ShowStoreGiftDialog(int shopID) override { note("ShowStoreGiftDialog", {shopID}); }
    void OpenLevelPassView(LevelPassType showType, int showID, Done) override {
        note("OpenLevelPassView", {static_cast<int>(showType), showID});
    }
    void ShowVersionUpdateDialog() override { note("ShowVersionUpdateDialog"); }
    IRoomPage* ShowNetworkPage() override {
        note("ShowNetworkPage");
        return nullptr;
    }
    void CloseRoomList() override { note("CloseRoomList"); }
    void ShowNetworkLoseTip(const std::string& key, Done) override { note("ShowNetworkLoseTip", {key}); }
    void ShowRankSuccessView() override { note("ShowRankSuccessView"); }
    void ShowRankFailView() override { note("ShowRankFailView"); }
    void EndResultPage() override { note("EndResultPage"); }
    void SwitchGameSettings(bool isGravity, bool isMap, bool isNotHurt) override {
        note("SwitchGameSettings", {isGravity, isMap, isNotHurt});
    }
};
