#pragma once
#include "engine/prelude.h"

#include <memory>

class IRoomPage;
enum class LevelPassType;
namespace Item {
struct ItemData;
}
namespace TurnTable {
struct TurnTableDataConfig;
}

// Notices, dialogs and views that the profile and the match open. They come back through callbacks, which run
// at most once. A page that was left without an answer runs none of them.
class Screens {
public:
    virtual ~Screens() = default;
    using Done = std::function<void()>;

    // ---- short notices; the text is looked up by its key
    virtual void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue = {},
                             const std::vector<Value>& paramList = {}) = 0;
    virtual void ShowOffline() = 0;  // "no internet", during a match

    // Puts a new object from a template on the layer of dialogs and notices, or below `parent`.
    virtual Object* OnShow(const std::string& path, Object* parent = nullptr) = 0;

    // ---- what was won; display only, the caller has granted it
    virtual void OpenLevelPassRewardView(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                         bool isAdvanced, Done closeCallback,
                                         const std::string& title = {}) = 0;
    virtual void ShowGetItemDialog(const std::vector<Item::ItemData*>& dataList, bool showItemName,
                                   const std::string& acceptButtonName, Done onAccepted, Done onClosed,
                                   Object* parent = nullptr) = 0;
    // A small widget from a template. It gives the record back to its pool.
    virtual void ShowItem(Object* parent, const Object* itemTemplate, Item::ItemData* data,
                          bool displayItemName) = 0;
    virtual void ShowGetSkinDialog(Object* parent, int skinQuality, int avatarIndex, Done onAccepted) = 0;
    virtual void ShowTurnTableView(const TurnTable::TurnTableDataConfig& config, int rewardIndex,
                                   int animationClip) = 0;

    // ---- offers
    virtual void ShowRecommendWeapon(const std::vector<int>& lockWeaponList, Done callback) = 0;
    virtual void ShowGoldVideoView() = 0;
    virtual void ShowStoreGiftDialog(int shopID) = 0;
    // Opens at the card with that reward, if one is named.
    virtual void OpenLevelPassView(LevelPassType showType, int showID, Done closeCallback) = 0;
    virtual void ShowVersionUpdateDialog() = 0;  // if there is a newer version

    // ---- rooms for duels over the local network
    // Of this scene, not shown yet; nothing where there is none.
    virtual IRoomPage* ShowNetworkPage() = 0;
    virtual void CloseRoomList() = 0;  // somebody was let into a room
    // The match is over, and the text says why.
    virtual void ShowNetworkLoseTip(const std::string& localiztionKey, Done callback) = 0;

    // ---- ranked play
    virtual void ShowRankSuccessView() = 0;
    virtual void ShowRankFailView() = 0;

    // The result page of the match, if it is open, goes on to its end.
    virtual void EndResultPage() = 0;
    // Sets the rules that players can switch on the team battle page; for developers too.
    virtual void SwitchGameSettings(bool isGravity, bool isMap, bool isNotHurt) = 0;
};
