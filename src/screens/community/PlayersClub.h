#pragma once

// The place on the web where players meet. Its pages open in the system's browser.
struct PlayersClub {
    static constexpr int suit = 72;  // what a code from there gives

    static bool isOpen();       // until it is, its dialog tells the code
    static void openInvite();   // or that dialog
    static void openChannel();  // for those who are in it already
};
