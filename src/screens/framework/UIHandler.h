#pragma once
#include "engine/prelude.h"

#include <functional>
#include <vector>

namespace Pack {
enum class PackItemType;
}
namespace TurnTable {
struct TurnTableProbability;
}
class BuyGoldCtrl;
enum class LevelPassType;
namespace UI {
class UnlockDialogCtrl;
namespace MainUI {
class MapPickerCtrl;
}
}  // namespace UI
class MapSelectView;

// Opens dialogs and views: makes one from its template, lays it on a layer of the scene's router, and answers
// its controller, which then takes what it has to show. They close themselves, and tell the outcome through
// the callback that they were given.
//
//     constexpr const char* path = "Prefabs/UI/Dialog/UnlockDialog";
//     if (auto* dialog = UIHandler::open<UnlockDialogCtrl>(path, UIHandler::mid())) dialog->Init(...);
//
// Without a template, or in a scene without that layer, nothing opens and the answer is nothing.
class UIHandler {
public:
    static Object* toast();  // dialogs and notices
    static Object* mid();    // full views, below them

    static Object* make(const std::string& path, Object* parent);
    template <class Controller> static Controller* open(const std::string& path, Object* parent) {
        Object* made = make(path, parent);
        return made ? made->getBelow<Controller>(Hidden::include) : nullptr;
    }

    // The end of a dialog: it goes, and whoever opened it hears the outcome, once, however often its buttons
    // are pressed.
    static void close(Object& dialog, std::function<void()>& outcome);

    // Short notices, gone after a second.
    static void ShowNotices(Object* parent, const std::string& content);  // as it stands
    static void ShowNotices(const std::string& localiztionKey);
    static void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                            const std::vector<Value>& paramList);

    // ---- the way into a duel of two, here or over the network
    static MapSelectView* ShowMapSelectView(UI::MainUI::MapPickerCtrl& mapPickerCtrl);
    static void ShowTwoPlayerSelectView();
    static void ShowNetworkTypeSelectView();
    static void ShowNetworkRoomSettingView();
    static void ShowNetworkRoomJoinView();
    static void ShowNetworkRoomPassworkView(const std::string& uri);
    static void ShowNetworkLoseTip(const std::string& localiztionKey, std::function<void()> callback);

    // The list of what was just granted.
    static void OpenLevelPassRewardView(const std::vector<LevelPassType>& types, const std::vector<int>& ids,
                                        bool isAdvanced, std::function<void()> closeCallback,
                                        const std::string& title);
    // A full-screen advert, if one is loaded. The callback hears whether it was shown.
    static void ShowPlayAdsView(std::function<void(bool)> callback, const std::string& sceneID);

    // ---- the campaign and ranked play. The pages at their ends lie below all dialogs, also below those that
    // are open already.
    static void ShowChapterResumeDialog();
    static void ShowChapterSuccessView();
    static void ShowChapterFailedView();
    static void ShowRankSuccessView();
    static void ShowRankFailView();

    // ---- the profile. `callback` hears of a new picture, `loadCallback` of a profile from another device.
    static void ShowPlayerDataView(std::function<void()> callback, std::function<void()> loadCallback);
    static void ShowPlayerIconChangeView(std::function<void()> callback);
    static void ShowPlayerNameView();

    static void ShowShopIAP();

    // Tells about a newer version of the game, if there is one; asked once in a run.
    static void ShowVersionUpdateDialog();
    static void ShowDiscordDialog();  // the invitation into the players' club
    // The way to a locked weapon or suit. `onAccepted` hears its number when the player got it here.
    static UI::UnlockDialogCtrl* showUnlockDialog(Pack::PackItemType type, int unlockindex,
                                                  std::function<void(int)> onAccepted,
                                                  std::function<void()> onSkipped = {},
                                                  std::function<void()> onClosed = {});

    // ---- what can be won and bought
    // At the card with that reward, if one is named.
    static void OpenLevelPassView(LevelPassType showType, int showID,
                                  std::function<void()> closeCallback = {});
    static void ShowTurnTableMainView();
    static void ShowTurnTableView(const std::vector<TurnTable::TurnTableProbability>& config, int rewardIndex,
                                  int animationClip);
    static void ShowProbabilityShowView(int showIndex);
    static void ShowDailyTaskRefreshDialog(Object* parent, std::function<void()> onRefresh);
    static void ShowRecommendWeapon(const std::vector<int>& lockWeaponList, std::function<void()> callback);
    static BuyGoldCtrl* ShowBuyGold();
};
