#pragma once
#include "engine/App.h"

namespace engine {

enum class Reachability { none, carrier, localNetwork };

// The phone or computer that the game runs on, as far as the game asks. What can be written here is for tests
// and for the part of the game that talks to the system.
class Device {
public:
    Device();

    Reachability reachability = Reachability::localNetwork;
    std::string name = "device";
    std::string language = "en";  // as the system names it: "en", "pt_BR", "zh_TW"
    // Whether the game writes remarks of its own into the log. The engine's warnings and errors always come.
    bool logging = true;
    static const char* version();  // the game's own, "6.7.0"

    std::string clipboard() const;
    void copy(const std::string& text);
    // Shows a web page in the system's browser. Other addresses, which could start anything, are refused.
    void openLink(const std::string& address);
    std::string openedLink;  // the last one
    void quit() { App::current().quitting = true; }

private:
    std::string _copied;
};

// How the game starts when somebody plays it here: live, with chance that differs each time, and with its
// saved values in the player's own folder, below the name of the game.
AppSettings settingsOfPlayer(const std::string& game);

}  // namespace engine
