#include "screens/community/PlayersClub.h"

#include "engine/device/Device.h"
#include "platform/services/Publisher.h"

void PlayersClub::openInvite() {
    the<Device>().openLink(the<Publisher>().clubInvite);
}

void PlayersClub::openChannel() {
    the<Device>().openLink(the<Publisher>().clubChannel);
}
