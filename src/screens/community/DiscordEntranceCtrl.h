#pragma once
#include "engine/prelude.h"

#include "screens/community/PlayersClub.h"

// The home page's button to the players' club: members, who are known by its suit, go straight in, the others
// are invited.
class DiscordEntranceCtrl : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(int curLevel, int targetLevel);  // shown from that grade on
    void OnClickDiscord();

private:
    int discordSuitID = PlayersClub::suit;
};
