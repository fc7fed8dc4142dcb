#pragma once
#include "common/network/BadLine.h"
#include "common/network/Duellist.h"
#include "common/running/Film.h"
#include "engine/network/Transport.h"

#include <optional>

// The process of one player: the whole game without a window, in real time, and a bad line between the joiner
// and his host. What the player sees leaves it by a pipe, a line each; by another one come orders.
class DuelProcess {
public:
    // Single letters: takes a picture, saves them all, it is over.
    static constexpr char picture = 'p', save = 's', over = 'o';
    struct Settings {
        Duellist::Settings player;
        uint64_t seed = 1;
        BadLine::Quality line;
        std::string pictures;  // the file for them, and for the place where he is stuck; empty: none
        int orders = 0, report = 1;
    };
    explicit DuelProcess(const Settings& settings);
    ~DuelProcess() { setLogListener({}); }
    void run();

private:
    struct Over {};
    void frame();
    void obey();
    void tell(const std::string& line);
    void countTraffic(bool isStart);
    void interruptLine();
    void hearOrdered();
    std::unique_ptr<Transport> lineToHost();

    Settings _settings;
    App _app;
    std::unique_ptr<BadLine> _line;  // the joiner's
    std::optional<Film> _film;
    std::chrono::steady_clock::time_point _last, _countedSince, _silentFrom, _backSince;
    bool _isSilent = false, _hearsNothing = false;
    std::minstd_rand _chance;
    uint64_t _toHost = 0, _fromHost = 0;  // bytes before this round
};
