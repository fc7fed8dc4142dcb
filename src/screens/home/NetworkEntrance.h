#pragma once

// The way into duels over the network, for the buttons of the home page. While the mode isn't part of the game there is no way, and nobody sees a
// button for it.
class NetworkEntrance {
public:
    static bool isThere();
    static void open();  // the question whether to open a room or to join one
    static bool
    offersPass();  // the last network duel has ended in a way that leaves time for the season pass
};
