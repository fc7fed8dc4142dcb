#pragma once
#include <functional>
#include <string>

namespace Ad {

// The moments at which the game may show a full-screen advert by itself: between two pages, and after a
// round. `goOn` runs in any case, at once or when the advert has closed; the page may be gone by then, so
// know it by a Ref. Players who bought adverts off see none.
class AdManagerExtend {
public:
    // `place` is how the event names the moment: "main_show", "main_solo", "main_pk", "modle_change".
    static void showBetweenPages(const std::string& scene, const std::string& place,
                                 std::function<void()> goOn = {});
    // Never after the first round of a duel.
    static void shownFullScreenVideoWithGameEnd(std::function<void()> goOn);

    // Pages say when there is room for a banner. The game has none, so nothing comes of it.
    enum class BannerIndex {
        InActive,
        CommentDialog,
        TreasureBox,
        SettingView,
        GamingPause,
        LevelWeaponChoose,
        LevelRevive,
        LevelSuccessResult,
        CommonResult,
        WeaponRecommend
    };
    static void ShowBanner(BannerIndex bannerIndex, bool isShow);
};

}  // namespace Ad
