/*
 * Dresses a figure in the club's suit and offers two ways out, each of which reports its own
 * number, 1 for confirming and 2 for closing, and destroys the dialog.
 */
#include "screens/community/DiscordDialogCtrl.h"

#include "platform/analytics/StatUtilEvent.h"
#include "screens/community/PlayersClub.h"
#include "screens/showcase/PlayerSpine.h"

namespace {
const Registered<DiscordDialogCtrl> registered("DiscordDialogCtrl");
}

void DiscordDialogCtrl::describe(Fields& f) {
    f("_playerSpine", _playerSpine)("_txtConfirm", _txtConfirm);
    f.operation("OnClickConfirm", &DiscordDialogCtrl::OnClickConfirm);
    f.operation("OnClickClose", &DiscordDialogCtrl::OnClickClose);
}

void DiscordDialogCtrl::firstRun() {
    _playerSpine->SetClothSkinData(PlayersClub::suit);
    _playerSpine->UpdatePlayerSkin();
    if (!PlayersClub::isOpen()) _txtConfirm->setKey("UI/OK");
}

void DiscordDialogCtrl::OnClickConfirm() {
    // Without an invitation the button merely closes: `openInvite` would then ask for the club's
    // dialog again.
    if (PlayersClub::isOpen()) PlayersClub::openInvite();
    StatUtilEvent::OnDCCloseEvent(1);
    object().destroy();
}

void DiscordDialogCtrl::OnClickClose() {
    StatUtilEvent::OnDCCloseEvent(2);
    object().destroy();
}
