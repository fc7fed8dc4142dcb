/*
 * Sends the player to the club's pages, taking an invitation link that isn't empty as the sign
 * that the club is open.
 */
#include "screens/community/PlayersClub.h"

#include "engine/device/Device.h"
#include "platform/services/Publisher.h"
#include "screens/framework/UIHandler.h"

bool PlayersClub::isOpen() {
    return !the<Publisher>().clubInvite.empty();
}

void PlayersClub::openInvite() {
    if (isOpen()) the<Device>().openLink(the<Publisher>().clubInvite);
    else UIHandler::ShowDiscordDialog();
}

void PlayersClub::openChannel() {
    the<Device>().openLink(the<Publisher>().clubChannel);
}
