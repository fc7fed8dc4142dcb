#include "common/network/WatchedDuel.h"

#include <algorithm>
#include <cmath>
#include <csignal>
#include <fcntl.h>
#include <sched.h>
#include <sstream>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr int firstPort = 20000;
constexpr double patience = 60;                            // seconds without anything new
constexpr double mostFromHost = 20000, mostToHost = 2000;  // bytes a second, over a round
constexpr double longestBack = 1000;                       // milliseconds
constexpr int strip = 8;                                   // pictures
constexpr double pictureAfter = 0.4;

double seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void enter(const std::string& network) {
    if (network.empty()) return;
    const int known = open(("/var/run/netns/" + network).c_str(), O_RDONLY | O_CLOEXEC);
    if (known < 0 || setns(known, CLONE_NEWNET) != 0)
        throw std::runtime_error("there is no network " + network +
                                 ", or only the administrator may enter it");
    close(known);
}

}  // namespace

WatchedDuel::WatchedDuel(const Settings& settings) : _settings(settings), _lastNews(seconds()) {
    _players[0].name = "host";
    _players[1].name = "joiner";
    start(0);
    start(1);
}

WatchedDuel::~WatchedDuel() {
    finish();
}

void WatchedDuel::start(size_t index) {
    Player& player = _players[index];
    int orders[2], report[2];
    if (pipe(orders) != 0 || pipe(report) != 0) throw std::runtime_error("there are too many open files");
    player.process = fork();
    if (player.process < 0) throw std::runtime_error("there are too many processes");
    if (player.process > 0) {
        close(orders[0]);
        close(report[1]);
        player.orders = orders[1];
        player.report = report[0];
        fcntl(player.report, F_SETFL, O_NONBLOCK);
        return;
    }
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    try {
        enter(_settings.networks[index]);
        DuelProcess({.player = {.isHost = index == 0,
                                .weapon = _settings.weapons[index],
                                .map = _settings.map,
                                .port = firstPort + 2 * _settings.number,
                                .leaveAfter = 3,
                                .leaving = _settings.leaving,
                                .silence = _settings.silence},
                     .seed = _settings.seed * 2 + index,
                     .line = _settings.line,
                     .pictures = _settings.pictures.empty() ? "" : _settings.pictures + player.name + ".png",
                     .orders = orders[0],
                     .report = report[1]})
            .run();
    } catch (const std::exception& problem) {
        fmt::print(stderr, "{}\n", problem.what());
        _exit(1);
    }
    _exit(0);
}

// ---- what they tell

void WatchedDuel::watch() {
    if (_isOver) return;
    for (Player& player : _players) read(player);
    if (!_settings.pictures.empty()) takePictures();
    if (seconds() - _lastNews > patience) wrong.push_back("nobody has fought for a minute");
    else if (!isAllSaid()) return;
    finish();
    compare();
}

void WatchedDuel::read(Player& player) {
    char data[4096];
    ssize_t size = 0;
    while (!player.isGone && (size = ::read(player.report, data, sizeof data)) > 0)
        player.unread.append(data, static_cast<size_t>(size));
    for (size_t end = 0; (end = player.unread.find('\n')) != std::string::npos;) {
        const std::string line = player.unread.substr(0, end);
        player.unread.erase(0, end + 1);
        const size_t space = std::min(line.find(' '), line.size());
        take(player, line.substr(0, space), line.substr(std::min(space + 1, line.size())));
    }
    if (player.isGone || size != 0) return;
    player.isGone = true;
    const Duellist::Leaving& leaving = _settings.leaving;
    const bool isKilled = leaving.at != Duellist::Moment::never && leaving.how == Duellist::Way::gone &&
                          leaving.isHost == (&player == &_players[0]);
    if (isKilled) player.isFree = true;
    else if (!player.isFree && !player.isStuck)
        wrong.push_back(std::string("the ") + player.name + "'s game has ended");
}

void WatchedDuel::take(Player& player, const std::string& what, const std::string& told) {
    std::istringstream in(told);
    if (what != "places") _lastNews = seconds();
    if (what == "places") {
        Places& places = player.places.emplace_back();
        in >> places.second;
        for (float& one : places.at) in >> one;
    } else if (what == "round") player.rounds.push_back(told);
    else if (what == "answered") in >> player.answers.emplace_back();
    else if (what == "back") in >> player.backs.emplace_back();
    else if (what == "traffic") in >> player.toHost.emplace_back() >> player.fromHost.emplace_back();
    else if (what == "saved") player.hasSaved = true;
    else if (what == "free") {
        player.isFree = true;
        ended += fmt::format("{}{} {}", ended.empty() ? "" : ", ", player.name, told);
    } else if (what == "log" || what == "stuck") {
        player.isStuck |= what == "stuck";
        wrong.push_back(fmt::format("{}: {}", player.name, told));
    }
}

bool WatchedDuel::isAllSaid() const {
    const bool isLeaving = _settings.leaving.at != Duellist::Moment::never;
    if (!isLeaving && (_players[0].isGone || _players[1].isGone)) return true;
    return std::all_of(_players.begin(), _players.end(), [&](const Player& player) {
        const bool isPictured = _settings.pictures.empty() || player.hasSaved;
        return player.isGone || player.isFree ||
               (!isLeaving && static_cast<int>(player.rounds.size()) >= _settings.rounds && isPictured);
    });
}

// Of the same moments on both sides, from the first seconds of a fight on.
void WatchedDuel::takePictures() {
    const bool isFight = !_players[0].places.empty() && !_players[1].places.empty();
    if (!isFight || _pictures > strip || seconds() < _nextPicture) return;
    if (_nextPicture == 0) _nextPicture = seconds() + 3;
    else {
        order(_pictures++ < strip ? DuelProcess::picture : DuelProcess::save);
        _nextPicture = seconds() + pictureAfter;
    }
}

void WatchedDuel::order(char letter) {
    for (const Player& player : _players)
        if (!player.isGone && write(player.orders, &letter, 1) < 0) wrong.push_back("an order is lost");
}

void WatchedDuel::finish() {
    if (std::exchange(_isOver, true)) return;
    order(DuelProcess::over);
    for (Player& player : _players) {
        const double since = seconds();
        int status = 0;
        while (waitpid(player.process, &status, WNOHANG) == 0) {
            if (seconds() - since > 3) kill(player.process, SIGKILL);
            usleep(10000);
        }
        if (WIFSIGNALED(status) && WTERMSIG(status) != SIGKILL)
            wrong.push_back(
                fmt::format("the {}'s game has crashed: {}", player.name, strsignal(WTERMSIG(status))));
        close(player.orders);
        close(player.report);
    }
}

// ---- what comes of it

void WatchedDuel::compare() {
    const std::vector<std::string>&host = _players[0].rounds, &joiner = _players[1].rounds;
    for (size_t i = 0; i < std::min(host.size(), joiner.size()); ++i)
        if (host[i] != joiner[i])
            wrong.push_back(fmt::format("the host has seen \"{}\", the joiner \"{}\"", host[i], joiner[i]));
    const Player& line = _players[1];
    for (const double late : line.backs)
        if (late > longestBack)
            wrong.push_back(fmt::format("nothing ordered came for {:.0f} ms after a silence", late));
    if (line.toHost.size() < joiner.size()) wrong.push_back("the line was not measured in every round");
    for (size_t i = 0; i < line.toHost.size(); ++i)
        if (line.fromHost[i] > mostFromHost || line.toHost[i] > mostToHost)
            wrong.push_back(
                fmt::format("too much in round {}: {:.1f} kB/s to the joiner, {:.1f} kB/s to the host", i + 1,
                            line.fromHost[i] / 1000, line.toHost[i] / 1000));
}

WatchedDuel::Measured WatchedDuel::measured() const {
    const auto worst = [](const std::vector<double>& all) {
        return all.empty() ? 0 : *std::max_element(all.begin(), all.end());
    };
    Measured all;
    all.rounds = static_cast<int>(std::min(_players[0].rounds.size(), _players[1].rounds.size()));
    all.toHost = worst(_players[1].toHost);
    all.fromHost = worst(_players[1].fromHost);
    all.lag = lag(all.apart);
    all.answers = {_players[0].answers, _players[1].answers};
    all.backs = _players[1].backs;
    return all;
}

// The time by which the host's places must be moved to lie on the joiner's.
double WatchedDuel::lag(double& apart) const {
    constexpr double longest = 0.8, fineness = 0.004;
    const std::vector<Places>&host = _players[0].places, &joiner = _players[1].places;
    if (host.size() < 2 || joiner.empty()) return 0;
    double best = 0;
    apart = 1e9;
    for (double shift = 0; shift < longest; shift += fineness) {
        double sum = 0;
        int count = 0;
        size_t i = 0;
        for (const Places& seen : joiner) {
            const double then = seen.second - shift;
            while (i + 2 < host.size() && host[i + 1].second < then) ++i;
            const Places &a = host[i], &b = host[i + 1];
            if (then < a.second || b.second < then || b.second - a.second > 0.1) continue;
            const auto part = static_cast<float>((then - a.second) / (b.second - a.second));
            for (size_t k = 0; k < seen.at.size(); k += 2)
                sum += std::hypot(std::lerp(a.at[k], b.at[k], part) - seen.at[k],
                                  std::lerp(a.at[k + 1], b.at[k + 1], part) - seen.at[k + 1]);
            count += 4;
        }
        if (count == 0 || sum / count >= apart) continue;
        apart = sum / count;
        best = shift;
    }
    return best;
}
