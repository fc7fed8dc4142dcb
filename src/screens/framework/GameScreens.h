#pragma once
#include "neighbours/Screens.h"

// The game's dialogs and views, as the profile and the match ask for them.
class GameScreens : public Screens {
public:
    void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                     const std::vector<Value>& paramList) override;
    void ShowOffline() override;
    void OpenLevelPassView(LevelPassType showType, int showID, Done closeCallback) override;
    Object* OnShow(const std::string& path, Object* parent) override;

    void OpenLevelPassRewardView(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                 bool isAdvanced, Done closeCallback, const std::string& title) override;
    void ShowGetItemDialog(const std::vector<Item::ItemData*>& dataList, bool showItemName,
                           const std::string& acceptButtonName, Done onAccepted, Done onClosed,
                           Object* parent) override;
    void ShowItem(Object* parent, const Object* itemTemplate, Item::ItemData* data,
                  bool displayItemName) override;
    void ShowGetSkinDialog(Object* parent, int skinQuality, int avatarIndex, Done onAccepted) override;
    void ShowRecommendWeapon(const std::vector<int>& lockWeaponList, Done callback) override;
    void ShowTurnTableView(const TurnTable::TurnTableDataConfig& config, int rewardIndex,
                           int animationClip) override;
    void ShowGoldVideoView() override;
    void ShowStoreGiftDialog(int shopID) override;
    void ShowRankSuccessView() override;
    void ShowRankFailView() override;
    void EndResultPage() override;
    void SwitchGameSettings(bool isGravity, bool isMap, bool isNotHurt) override;
    void ShowVersionUpdateDialog() override;
    IRoomPage* ShowNetworkPage() override;
    void CloseRoomList() override;
    void ShowNetworkLoseTip(const std::string& localiztionKey, Done callback) override;
};
