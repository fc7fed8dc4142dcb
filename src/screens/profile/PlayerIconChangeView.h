#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>
#include <optional>

class ThingPicture;

// The faces of all suits, the owned ones first. The one that is chosen is only shown until it is saved as the
// player's picture.
class PlayerIconChangeView : public Component {
public:
    void describe(Fields& f) override;

    void Init(std::function<void()> handle);  // hears when another picture was saved
    void OnSaveBtnClick();
    void OnCloseButtonClick() { CloseView(); }

private:
    void initAlone() { Init({}); }
    void CreateIcons();
    void createIconItem(int index);
    void Selected(int index);
    void CloseView();

    Ref<Object> _content;  // its group of toggles moves the mark
    Ref<Object> _iconItemPre;
    Color _lockedBoard;
    Ref<Text> _playerNameText;
    Ref<ThingPicture> _playerIcon;
    std::optional<int> _curSelectIndex;
    std::function<void()> _changeIconHnadle;
    bool _isChangeIcon = false;
};
