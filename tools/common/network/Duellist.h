#pragma once
#include "common/players/Thumbs.h"
#include "engine/prelude.h"

#include <functional>
#include <string>

// A player of a duel over the network, from the title to round after round, by touches alone. He tells what
// he sees, a line each, so that two of them can be compared. His game may run in a process of its own and in
// real time (`DuelProcess`), or in step with the other one.
class Duellist {
public:
    enum class Moment { room, ready, banner, fight, paused, result, never };
    // From a menu; his game just ends; no line carries anything any more.
    enum class Way { button, gone, cut };
    struct Leaving {
        Moment at = Moment::never;
        Way how = Way::button;
        bool isHost = false;  // who leaves
    };
    struct Settings {
        bool isHost = false;
        int weapon = 0, map = 0;
        int port = 7777;  // discovery has the next one
        // Rounds; then by turns the host leads both back into the room, or the joiner goes and comes again.
        int leaveAfter = 0;
        Leaving leaving{};
        bool hasProfile = false;  // he comes as he is, with the weapon and the map that he has chosen
        float silence = 0;        // seconds for which the line may be dead in a round
    };
    struct Around {
        std::function<void()> frame;  // the next picture of his game; an exception ends the play
        std::function<void(const std::string&)> tell;
        std::function<void()> vanish;  // ends his game at once
        std::function<void()> cut;     // his line
    };
    Duellist(const Settings& settings, Around around);
    void play();  // in a game whose services run; until `frame` ends it, or he doesn't know what to do

private:
    template <class... Told> void say(const char* what, const Told&... told);
    void frame();
    void watch();

    void enterGame();
    void enterRoom();
    void checkChoices();
    void comeAgain();
    bool closeNotices();
    void startMatch();
    void fight();
    void answerStick();
    void act();
    void tellRound();
    void reach(Moment moment);
    void leaveByButton();
    void getFree();

    Settings _settings;
    Around _around;
    Thumbs _thumbs;
    int _rounds = 0;
    float _health = 0;    // of both fighters together
    double _started = 0;  // the present round; seconds
};
