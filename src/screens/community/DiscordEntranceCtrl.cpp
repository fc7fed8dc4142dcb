/*
 * Shows the club's button from a given level on and chooses where it leads by whether the suit is
 * unlocked. A click is reported in both cases.
 */
#include "screens/community/DiscordEntranceCtrl.h"

#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/SkinManager.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<DiscordEntranceCtrl> registered("DiscordEntranceCtrl");
}

void DiscordEntranceCtrl::describe(Fields& f) {
    f("discordSuitID", discordSuitID);
    f.operation("OnInit", &DiscordEntranceCtrl::OnInit);
    f.operation("OnClickDiscord", &DiscordEntranceCtrl::OnClickDiscord);
}

// The target itself is enough: level 5 with target 5 shows the button. Each call that shows it
// also reports it.
void DiscordEntranceCtrl::OnInit(int curLevel, int targetLevel) {
    object().show(curLevel >= targetLevel);
    if (curLevel >= targetLevel) StatUtilEvent::OnDCShowEvent();
}

void DiscordEntranceCtrl::OnClickDiscord() {
    if (Skin::SkinManager::getInstance().checkSkinIsUnlock(discordSuitID)) PlayersClub::openChannel();
    else UIHandler::ShowDiscordDialog();
    StatUtilEvent::OnDCClickEvent();
}
