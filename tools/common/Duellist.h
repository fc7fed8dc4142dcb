#pragma once
#include "common/BadLine.h"
#include "common/Film.h"
#include "common/Thumbs.h"
#include "engine/prelude.h"

#include <optional>
#include <string>

// One of the two players of a duel between two processes: the whole game without a window, in real time, played by touches alone from the first
// page on. He writes down what he sees, a line each, for whoever watches both devices: see `WatchedDuel`.
class Duellist {
public:
    enum class Stage { room, ready, banner, fight, paused, result, never };
    enum class Way {
        button,
        kill,
        cut
    };  // from a menu, by the end of the process, by a line that says nothing any more
    struct Leaving {
        Stage at = Stage::never;
        Way how = Way::button;
        bool isHost = false;  // who leaves
    };
    struct Settings {
        bool isHost = false;
        uint64_t seed = 1;
        int number = 0;  // of the duel, so that several on one device don't meet
        int weapon = 0, map = 0;
        BadLine::Quality line;  // on the joiner's way to the host
        std::string network;    // the name of the network namespace that he plays in, if any
        std::string pictures;   // a file for a film strip, and for the place where he is stuck
        Leaving leaving;
    };
    // Orders are single letters: a picture, save the pictures, it is over.
    static constexpr char picture = 'p', save = 's', over = 'o';

    Duellist(const Settings& settings, int orders, int report);
    void play();  // until it is over

private:
    struct Over {};
    void frame();
    void obey();
    void watch();
    template <class... Told> void say(const char* what, const Told&... told);

    void goToRoom();
    void startMatch();
    void fight();
    void answerStick();
    void act();
    void tellRound();
    bool reach(Stage stage);
    void leaveByButton();
    void getFree();
    void choose() const;

    Settings _settings;
    int _orders, _report;
    App _app;
    Thumbs _thumbs;
    std::unique_ptr<BadLine> _line;  // the joiner's
    std::optional<Film> _film;
    std::chrono::steady_clock::time_point _last;
    float _health = 0;    // of both fighters together
    double _sampled = 0;  // seconds of this round
    uint64_t _toHost = 0, _fromHost = 0;
    double _countedSince = 0;
};
