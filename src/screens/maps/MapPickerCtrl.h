#pragma once
#include "engine/prelude.h"

#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "profile/progression/DuelType.h"

#include <functional>
#include <optional>

class MapSelectView;

namespace UI::MainUI {

// The next duel's map, on the page of a mode: its picture, or one map after another when chance decides. A
// tap opens the page of all maps, MapSelectView, which keeps the choice and shows it here, and closes with
// this page. The template is "Prefabs/UI/MapSelect/MapPicker".
class MapPickerCtrl : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;

    void updateMapImage(int mapId);
    void OnMapSelectClick();
    void SetNetworkClickState(bool isServer);  // over the network only the host chooses

    std::function<void(int)> onChanged;  // the choice, in a network duel
    // Whose random maps are shown, and switched by the dice; without it those of the open mode.
    std::optional<Duel::DuelType> duelType;
    Duel::DuelType pool() const;

private:
    void showLock();
    void RandomMapTween();
    void RandomMapImage();
    void StopRandomMapTween();

    int _mapID = 0;
    Ref<Image> mapImage;
    Ref<Object> mapLockMask, _objRandom, _objNew;
    Ref<Text> txtLockTips;
    Ref<Button> _clickButton;
    Ref<Text> _txtClickTips;            // what a tap does
    std::vector<Ref<Rect>> _aboveHint;  // these take its room while it is hidden
    Ref<Tween> _randomMapTween;
    Ref<MapSelectView> _view;
};

}  // namespace UI::MainUI
