#pragma once
#include "neighbours/VideoWait.h"
#include "screens/collections/Purchase.h"

#include <functional>

namespace engine {
class Image;
class Text;
}  // namespace engine
class PlayerSpine;
class ThingPicture;

namespace UI {

// Shows a locked weapon or suit and the way to it: gold, videos, or where it can be won. What is bought or
// earned here is granted at once, shown in a dialog of its own, and told to whoever opened this one. Open it
// with `UIHandler::showUnlockDialog`.
class UnlockDialogCtrl : public Component {
public:
    using Type = Pack::PackItemType;

    void describe(Fields& f) override;

    void Init(Type type, int unlockitemindex);
    void skip();
    void Accept();  // by a video
    void AcceptByGold();
    void GoToTreasurePage();
    void OnDiscordButtonClick();

    std::function<void(int)> OnAccepted;  // it is the player's now
    std::function<void()> OnSkipped, onClosed;

private:
    const Pack::Collection& all() const { return Pack::Collection::of(_type); }
    Pack::Purchase purchase() const { return {_type, _unlockitemindex}; }
    void showThing();
    void showWay();
    void ShowDiscord();
    void watch();
    void HandleWeaponAccept();
    void won();
    void accepted();
    void Hide() { object().destroy(); }

    Ref<Text> _titleText, _itemName, _decText, _wayText;
    Ref<Image> _qualityImage;
    Ref<ThingPicture> _itemIcon;
    Ref<PlayerSpine> _playerSpine;
    Ref<Object> getButtonGold, _getButton, _treasureGetButton;
    Ref<Text> _goldNum, _adText;
    Ref<Object> _discordName, _objDiscord;  // who thought of a weapon; the way to a code
    Ref<Text> _discordTextName;

    Type _type{};
    int _unlockitemindex = 0;
    VideoWait _video;
};

}  // namespace UI
