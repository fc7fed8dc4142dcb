#pragma once
#include "neighbours/Unanswered.h"

#include <memory>

class IRoomPage;
namespace Item {
struct ItemData;
}
namespace TurnTable {
struct TurnTableDataConfig;
}

// Notices, dialogs and views that the profile and the match open. They come back through callbacks, which run at most once.
// A page that was left without an answer runs none of them.
class Screens {
public:
    virtual ~Screens() = default;
    using Done = std::function<void()>;

    // ---- short notices; the text is looked up by its key
    virtual void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue = {},
                             const std::vector<Value>& paramList = {}) {
        std::vector<Value> details{localiztionKey, defaultValue};
        details.insert(details.end(), paramList.begin(), paramList.end());
        note("ShowNotices", std::move(details));
    }
    virtual void ShowOffline() { note("ShowOffline"); }  // "no internet", during a match

    // Puts a new object from a template on the layer of dialogs and notices, or below `parent`.
    virtual Object* OnShow(const std::string& path, Object* parent = nullptr) {
        note("OnShow", {path});
        (void)parent;
        return nullptr;
    }

    // ---- what was won; display only, the caller has granted it
    virtual void OpenLevelPassRewardView(const std::vector<int>& types, const std::vector<int>& ids,
                                         bool isAdvanced, Done closeCallback, const std::string& title = {}) {
        std::vector<Value> details{title, isAdvanced};
        for (size_t i = 0; i < types.size() && i < ids.size(); ++i)
            details.emplace_back(std::to_string(types[i]) + ":" + std::to_string(ids[i]));
        note("OpenLevelPassRewardView", std::move(details));
        (void)closeCallback;
    }
    virtual void ShowGetItemDialog(const std::vector<Item::ItemData*>& dataList, bool showItemName,
                                   const std::string& acceptButtonName, Done onAccepted, Done onClosed,
                                   Object* parent = nullptr) {
        note("ShowGetItemDialog", {static_cast<int>(dataList.size()), showItemName, acceptButtonName});
        (void)onAccepted, (void)onClosed, (void)parent;
    }
    // A small widget from a template. It gives the record back to its pool.
    virtual void ShowItem(Object* parent, const Object* itemTemplate, Item::ItemData* data,
                          bool displayItemName) {
        note("ShowItem", {displayItemName});
        (void)parent, (void)itemTemplate, (void)data;
    }
    virtual void ShowGetSkinDialog(Object* parent, int skinQuality, int avatarIndex, Done onAccepted) {
        note("ShowGetSkinDialog", {skinQuality, avatarIndex});
        (void)parent, (void)onAccepted;
    }
    virtual void ShowTurnTableView(const TurnTable::TurnTableDataConfig& config, int rewardIndex,
                                   int animationClip) {
        note("ShowTurnTableView", {rewardIndex, animationClip});
        (void)config;
    }

    // ---- offers
    virtual void ShowRecommendWeapon(const std::vector<int>& lockWeaponList, Done callback) {
        note("ShowRecommendWeapon", {static_cast<int>(lockWeaponList.size())});
        (void)callback;
    }
    virtual void ShowGoldVideoView() { note("ShowGoldVideoView"); }
    virtual void ShowStoreGiftDialog(int shopID) { note("ShowStoreGiftDialog", {shopID}); }
    virtual void OpenLevelPassView(int showType, int showID, Done closeCallback) {
        note("OpenLevelPassView", {showType, showID});
        (void)closeCallback;
    }
    virtual void ShowVersionUpdateDialog() {
        note("ShowVersionUpdateDialog");
    }  // if there is a newer version

    // ---- rooms for duels over the local network
    virtual IRoomPage* ShowNetworkPage() {  // of this scene, not shown yet; nothing where there is none
        note("ShowNetworkPage");
        return nullptr;
    }
    virtual void CloseRoomList() { note("CloseRoomList"); }  // somebody was let into a room
    virtual void ShowNetworkLoseTip(Done callback) {
        note("ShowNetworkLoseTip");
        (void)callback;
    }

    // ---- ranked play
    virtual void ShowRankSuccessView() { note("ShowRankSuccessView"); }
    virtual void ShowRankFailView() { note("ShowRankFailView"); }

    // The result page of the match, if it is open, goes on to its end.
    virtual void EndResultPage() { note("EndResultPage"); }
    // The home page shows its other group of buttons; for developers.
    virtual void UseAlternativeHome(bool use) { note("UseAlternativeHome", {use}); }
    // Sets the rules that players can switch on the team battle page; for developers too.
    virtual void SwitchGameSettings(bool isGravity, bool isMap, bool isNotHurt) {
        note("SwitchGameSettings", {isGravity, isMap, isNotHurt});
    }

protected:
    static void note(std::string name, std::vector<Value> details = {}) {
        the<Unanswered>().note(std::move(name), std::move(details));
    }
};
