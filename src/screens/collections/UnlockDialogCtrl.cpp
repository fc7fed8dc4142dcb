/*
 * Shows a locked weapon or suit with the ways to get it, and carries them out. Init fills the
 * dialog and must come first, as the other methods read the type and index it stores. The video
 * and gold buttons go through a Purchase, and once that says the thing is owned, won replaces this
 * dialog by the one of the win. The outside hears of the end through OnAccepted, OnSkipped or
 * onClosed, where these are set.
 */
#include "screens/collections/UnlockDialogCtrl.h"

#include "engine/base/Texts.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/Text.h"
#include "match/effects/ThingPicture.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/community/DiscordNameItem.h"
#include "screens/community/PlayersClub.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/showcase/PlayerSpine.h"

namespace {

const Registered<UI::UnlockDialogCtrl> registered("UnlockDialogCtrl");

constexpr int fireLance = 32;  // its videos are counted apart

}  // namespace

namespace UI {

void UnlockDialogCtrl::describe(Fields& f) {
    f("_titleText", _titleText)("_itemName", _itemName)("_decText", _decText)("_wayText", _wayText);
    f("_qualityImage", _qualityImage)("_itemIcon", _itemIcon)("_playerSpine", _playerSpine);
    f("getButtonGold", getButtonGold)("_goldNum", _goldNum)("_getButton", _getButton)("_adText", _adText);
    f("_treasureGetButton", _treasureGetButton);
    f("_discordName", _discordName)("_discordTextName", _discordTextName)("_objDiscord", _objDiscord);
    f.operation("OnDiscordButtonClick", &UnlockDialogCtrl::OnDiscordButtonClick);
    f.operation("skip", &UnlockDialogCtrl::skip);
    f.operation("Accept", &UnlockDialogCtrl::Accept);
    f.operation("AcceptByGold", &UnlockDialogCtrl::AcceptByGold);
    f.operation("GoToTreasurePage", &UnlockDialogCtrl::GoToTreasurePage);
}

void UnlockDialogCtrl::Init(Type type, int unlockitemindex) {
    _type = type;
    _unlockitemindex = unlockitemindex;
    // Every weapon enters an advert scenario, but a suit only when both gold and videos can get
    // it.
    if (type == Type::Weapon) adverts().EnterAdScenario("new_weapon_dialog");
    else if (all().source(unlockitemindex) == UnlockItemSource::GOLDORVIDEO)
        adverts().EnterAdScenario("rv_skin_unlock");
    _titleText->setKey(type == Type::Weapon ? "UI/WeaponUnlock" : "UI/SkinUnlock");
    _qualityImage->color = all().color(unlockitemindex);
    showThing();
    _itemName->set(all().name(unlockitemindex));
    _decText->set(all().description(unlockitemindex));
    ShowDiscord();
    showWay();
}

void UnlockDialogCtrl::ShowDiscord() {
    const std::string credit = all().credit(_unlockitemindex);
    _discordName->show(!credit.empty());
    _discordTextName->set(DiscordNameItem::parted(credit, "\n"));
}

// He wears the suit, or tries the weapon, with room for it before him. He swings it fast, so it is also shown
// at rest.
void UnlockDialogCtrl::showThing() {
    const bool isWeapon = _type == Type::Weapon;
    _itemIcon->picture = all().picture(_unlockitemindex);
    _itemIcon->object().show(isWeapon);
    if (isWeapon) _playerSpine->SetWeaponSkinData(_unlockitemindex);
    else {
        _playerSpine->SetClothSkinData(_unlockitemindex);
        Rect& place = *_playerSpine->object().get<Rect>();
        // Without a weapon he needs no room before him, so he moves to 0 across and keeps his
        // height.
        place.setAnchored({0, place.anchored().y});
    }
    _playerSpine->UpdatePlayerSkin();
    _playerSpine->takeOwnColor();
    _playerSpine->PlayAnimation(isWeapon ? "swing" : "cheer", true);
}

void UnlockDialogCtrl::showWay() {
    using enum UnlockItemSource;
    const UnlockItemSource source = all().source(_unlockitemindex);
    const bool isWeapon = _type == Type::Weapon;
    // With 3 videos needed and 2 left, watched is 1 and the video button reads 1/3.
    const int videos = all().videos(_unlockitemindex), watched = videos - all().videosLeft(_unlockitemindex);

    getButtonGold->show(source == GOLD || (source == GOLDORVIDEO && !isWeapon));
    _goldNum->set(formatText("{0}", all().price(_unlockitemindex)));
    _getButton->show(source == VIDEO || (source == GOLDORVIDEO && !isWeapon));
    _adText->set(formatText("{0}/{1}", watched, videos));
    _treasureGetButton->show(source == TURNTABLE_ONE);
    _objDiscord->show(source == REDRRM_CODE && !isWeapon);

    const bool hasCredit = !all().credit(_unlockitemindex).empty();
    // The first fitting case wins, and where none fits the text stays as it was.
    if (source == GOLD && isWeapon && !hasCredit) _wayText->setKey("WEAPON/GeneralTip");
    else if (source == VIDEO) _wayText->setKey("UI/VideoRemain", watched, videos);
    else if (source == GOLDORVIDEO && !isWeapon) _wayText->setKey("HERO/GeneralTip");
    else if (source == REDRRM_CODE && !isWeapon) _wayText->setKey("HERO/RedeemTip");
    else if (source == TURNTABLE_ONE) _wayText->setKey("UI/SliverBoxGet");
}

void UnlockDialogCtrl::skip() {
    // Whoever opened the dialog is told before it goes.
    if (OnSkipped) OnSkipped();
    Hide();
}

void UnlockDialogCtrl::GoToTreasurePage() {
    Pack::Events::wheelOpened(_type, _unlockitemindex, purchase().place);
    UIHandler::ShowTurnTableMainView();
    Hide();
}

void UnlockDialogCtrl::OnDiscordButtonClick() {
    PlayersClub::openInvite();
    Hide();
}

// ---- by a video

void UnlockDialogCtrl::Accept() {
    Common::Effect::rebound(_getButton, [this] { watch(); });
}

void UnlockDialogCtrl::watch() {
    const bool isWeapon = _type == Type::Weapon;
    const char* weaponScene = _unlockitemindex == fireLance ? "rv_weapon_Firelance" : "";
    // When show returns false, only the lack of a video is reported. HandleWeaponAccept is the
    // callback for suits too, despite its name.
    if (!_video.show(isWeapon ? weaponScene : "rv_skin_unlock", [this] { HandleWeaponAccept(); }))
        purchase().reportNoVideo();
    else if (isWeapon) StatUtilEvent::OnEventAdReward("weapon_" + all().name(_unlockitemindex));
}

void UnlockDialogCtrl::HandleWeaponAccept() {
    // When more videos are needed, a weapon's dialog closes, while a suit's stays and showWay
    // redraws the count, for example from 1/3 to 2/3.
    if (purchase().addVideo()) won();
    else if (_type == Type::Weapon) Hide();
    else showWay();
}

// ---- by gold

void UnlockDialogCtrl::AcceptByGold() {
    if (!purchase().isAffordable()) return purchase().refuse();
    Common::Effect::rebound(getButtonGold, [this] {
        // pay checks ownership and gold again, so a second press that gets here after the first
        // has paid neither charges twice nor opens another dialog.
        if (purchase().pay()) won();
    });
}

// ---- it is the player's

// The dialog of what was won takes the place of this one, which ends with it.
void UnlockDialogCtrl::won() {
    // Only the object is hidden here. Hide has to wait, since the callbacks below still need this
    // dialog's fields.
    object().hide();
    // The Ref lets the callbacks notice when this dialog is already gone.
    const Ref<UnlockDialogCtrl> self(this);
    const auto onAccepted = [self] {
        if (self) self->accepted();
    };
    // For a suit showWon uses onAccepted alone, so the closing function runs for weapons only.
    purchase().showWon(object().parent(), onAccepted, [self] {
        if (!self) return;
        if (self->onClosed) self->onClosed();
        self->Hide();
    });
}

void UnlockDialogCtrl::accepted() {
    if (OnAccepted) OnAccepted(_unlockitemindex);
    Hide();
}

}  // namespace UI
