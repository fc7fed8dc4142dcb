#pragma once

// The way into duels over the network, for the buttons of the home page.
class NetworkEntrance {
public:
    static void open();  // the question whether to open a room or to join one
    // The last network duel has ended in a way that leaves time for the season pass.
    static bool offersPass();
};
