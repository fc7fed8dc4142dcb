#include "common/players/Career.h"

#include "app/Services.h"
#include "common/network/Duellist.h"
#include "common/network/InStep.h"
#include "common/players/CareerDay.h"
#include "engine/assets/Resources.h"
#include "engine/network/Network.h"
#include "engine/object/World.h"
#include "engine/time/WallClock.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"

#include <malloc.h>
#include <stdexcept>
#include <unistd.h>

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

constexpr float frameTime = 1 / 60.0f;
constexpr int mostDays = 90;

size_t bytesInUse() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const struct mallinfo2 heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}

size_t count(const std::vector<Object*>& objects) {
    size_t all = objects.size();
    for (const Object* one : objects) all += count(one->children());
    return all;
}

// Up to which he has taken all there is.
int passLevelTaken() {
    const LevelPassManager& pass = LevelPassManager::GetInstance();
    int level = 0;
    for (const PassConfig::Pass& row : ConfigsManager::getInstance().GetPassConfig().passList) {
        if (!pass.HasReceived(row.level, false)) break;
        if (!row.advancedRewardTypes.empty() && !pass.HasReceived(row.level, true)) break;
        level = row.level;
    }
    return level;
}

}  // namespace

Career::Goals Career::all() {
    const App app({.assets = assetsOfProgram()});
    ConfigsManager& tables = ConfigsManager::getInstance();
    return {.chapters = tables.GetChapterConfig().chapters.back().id + 1,
            .division = tables.GetDivisionConfig().divisions.back().id,
            .passLevel = tables.GetPassConfig().GetMaxLevel(),
            .roundLimit = 15,
            .daysRunning = 20};
}

Career::Career(const Goals& goals, Around around) : _goals(goals), _around(std::move(around)), _chance(_around.settings.seed) {
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) _troubles.push_back(text);
    });
}

Career::~Career() {
    _app.reset();
    setLogListener({});
}

std::vector<std::string> Career::play() {
    try {
        days = 1;
        start();
        Journey(Thumbs(*_app, [this] { frame(); }), [this](const std::string& page) { show(page); }, _goals.roundLimit).play();
        _mayClose = true;
        while (!hasReachedGoals()) {
            if (days == mostDays) throw std::runtime_error("he gets no further");
            if (_chance.range(0, 4) > 0) quit();
            playDay();
            if (days % 10 == 3) playOverNetwork(days % 20 == 3);
            if (!_app) run(&CareerDay::arrive);
        }
        _mayClose = false;
        for (int i = 0; i < _goals.daysRunning; ++i) {
            playDay();
            memory.push_back({bytesInUse(), count(the<World>().roots())});
        }
        run(&CareerDay::lookBack);
        quit();
        check();
    } catch (const std::exception& problem) {
        if (_app) _around.page("stuck");
        _troubles.push_back(fmt::format("day {}, after \"{}\": {}", days, _lastPage, problem.what()));
    }
    _troubles.insert(_troubles.end(), ledger.faults.begin(), ledger.faults.end());
    return _troubles;
}

bool Career::hasReachedGoals() const {
    return days >= 3 && Level::ChapterManager::getInstance().isUnlock(_goals.chapters) &&
           Rank::RankManager::getInstance().hasReceivedReward(_goals.division) && passLevelTaken() >= _goals.passLevel;
}

std::string Career::figures() const {
    int rounds = 0;
    std::string accounts;
    for (const auto& [kind, sum] : ledger.sums) {
        if (kind.starts_with("round")) rounds += sum.times;
        accounts += fmt::format("  {:<24}{:>5} times {:>+7}\n", kind, sum.times, sum.gold);
    }
    std::string used;
    for (const Memory& night : memory) used += fmt::format(" {:.2f} ({})", static_cast<double>(night.bytes) / 1e6, night.objects);
    return fmt::format("{} days, {} fights, {} starts, of which {} after closing in the middle of something\n{}\n"
                       "gold: {} in the end, never below {}, booked as\n{}MB (and objects) after each of the last days, in one run:{}\n",
                       days, rounds, starts, interruptions, _standing, ledger.balance, ledger.lowest, accounts, used);
}

// ---- runs of the game

AppSettings Career::nextStart() {
    ++starts;
    AppSettings settings = _around.settings;
    settings.seed = _chance.next();
    return settings;
}

void Career::start() {
    _app.emplace(nextStart());
    setClock();
    if (_around.started) _around.started();
    startServices();
    ledger.open();
    the<World>().load("Start");
}

void Career::quit() {
    if (!_app) return;
    ledger.close();
    _standing = fmt::format("grade {}, {} chapters passed, division {}, season pass taken up to level {}",
                            Game::PlayerGradeManager::GetInstance().Level(), Level::ChapterManager::getInstance().countUnlockedChapter(),
                            Rank::RankManager::getInstance().getCurrRank(), passLevelTaken());
    _app.reset();
    _framesToClose = -1;
}

// Every seventh day he begins so late that he plays into the next one.
void Career::setClock() const {
    const DateTime evening = days % 7 == 0 ? DateTime(2025, 3, 1, 23, 56) : DateTime(2025, 3, 1, 18);
    the<WallClock>().set(evening.plusDays(days).plusSeconds(_secondsToday));
}

// Closing the game does most harm right after gold has come or gone.
void Career::frame() {
    constexpr int oneInMovements = 15, latest = 400;  // frames
    _app->frame(frameTime);
    _secondsToday += frameTime;
    check();
    if (!_mayClose) return;
    if (std::exchange(_movements, ledger.movements) != ledger.movements && _framesToClose < 0 && _chance.range(0, oneInMovements) == 0)
        _framesToClose = _chance.range(0, 2) * _chance.range(0, latest);
    if (_framesToClose >= 0 && _framesToClose-- == 0) throw Closed();
}

void Career::check() const {
    if (!_troubles.empty()) throw std::runtime_error("something has gone wrong");
    if (!ledger.faults.empty() || ledger.lowest < 0) throw std::runtime_error("the accounts are wrong");
}

void Career::show(const std::string& page) {
    _around.page(_lastPage = page);
}

// ---- days

void Career::playDay() {
    ++days;
    _secondsToday = 0;
    if (_app) setClock();
    run(&CareerDay::playAlone);
    if (days % 3 == 0) run(&CareerDay::playInTeams);
    run(&CareerDay::playChapter);
    run(&CareerDay::playSeries);
    run(&CareerDay::visitPass);
    run(&CareerDay::visitWheel);
    run(&CareerDay::goShopping);
}

void Career::run(Errand errand) {
    for (;;) try {
            const bool isNewRun = !_app;
            if (isNewRun) start();
            CareerDay day(Thumbs(*_app, [this] { frame(); }), [this](const std::string& page) { show(page); }, _goals.roundLimit);
            if (isNewRun) day.arrive();
            return (day.*errand)();
        } catch (const Closed&) {
            ++interruptions;
            quit();
        }
}

// One round against a friend who is new to the game, after which the host leaves.
void Career::playOverNetwork(bool isHost) {
    quit();
    _lastPage = "network duel";
    SimulatedLine line;
    line.set({.delay = 0.03, .jitter = 0.01, .loss = 0.01});
    GameThread own(nextStart()), other({.assets = _around.settings.assets, .seed = _chance.next()});
    InStep step;
    std::atomic<int> free = 0;
    const auto troubles = step.play(own, other, [&](size_t i) {
        const bool isHe = i == 0, hosts = isHe == isHost;
        the<Network>().makeTransport = [&] { return line.end(); };
        if (isHe) setClock();
        startServices();
        if (isHe) ledger.open();
        std::optional<double> began;
        const auto frame = [&] {
            step.frame();
            if (hosts && began && the<Clock>().unscaledSeconds() > *began + 3 + _goals.roundLimit) Evening::knockOut(isHost);
        };
        const auto tell = [&](const std::string& told) {
            if (told == "go") began = the<Clock>().unscaledSeconds();
            if (told == "end") began.reset();
            if (told.starts_with("log")) throw std::runtime_error(told);
            if (told.starts_with("free") && ++free == 2) step.end();
        };
        Duellist({.isHost = hosts, .port = 20000 + getpid() % 6000 * 2,
                  .leaving = {Duellist::Moment::result, Duellist::Way::button, true}, .hasProfile = isHe},
                 {.frame = frame, .tell = tell, .vanish = {}, .cut = {}})
            .play();
    });
    own.run([&] { ledger.close(); });
    for (const InStep::Troubles& some : troubles) _troubles.insert(_troubles.end(), some.begin(), some.end());
    check();
}
