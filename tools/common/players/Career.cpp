#include "common/players/Career.h"

#include "app/Services.h"
#include "common/players/CareerDay.h"
#include "common/players/NetworkEvening.h"
#include "engine/assets/Resources.h"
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

Career::Career(const Goals& goals, Around around)
    : _goals(goals), _around(std::move(around)), _chance(_around.settings.seed) {
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) _troubles.push_back(text);
    });
}

Career::~Career() {
    _app.reset();
    setLogListener({});
}

template <class Kind> Kind Career::evening() {
    const auto show = [this](const std::string& page) {
        _around.page(_lastPage = page);
        if (_mayClose && _closedOn.insert(page).second) throw Closed();
    };
    return Kind(Thumbs(*_app, [this] { frame(); }), show, _goals.roundLimit);
}

std::vector<std::string> Career::play() {
    try {
        start();
        evening<Journey>().play();
        reachGoals();
        leaveRunning();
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

void Career::reachGoals() {
    _mayClose = true;
    while (!hasReachedGoals()) {
        if (days == mostDays) throw std::runtime_error("he gets no further");
        if (_chance.range(0, 4) > 0) quit();
        if (days % 10 == 2) playOverNetwork(days % 20 == 2);
        playDay();
    }
    _mayClose = false;
}

void Career::leaveRunning() {
    for (int i = 0; i < _goals.daysRunning; ++i) {
        playDay();
        run(&CareerDay::playAlone);  // he comes home to a new page, without the lists that others have opened
        memory.push_back({bytesInUse(), count(the<World>().roots())});
    }
}

bool Career::hasReachedGoals() const {
    return days >= 3 && Level::ChapterManager::getInstance().isUnlock(_goals.chapters) &&
           Rank::RankManager::getInstance().hasReceivedReward(_goals.division) &&
           passLevelTaken() >= _goals.passLevel;
}

std::string Career::figures() const {
    int rounds = 0;
    std::string accounts;
    for (const auto& [kind, sum] : ledger.sums) {
        if (kind.starts_with("round")) rounds += sum.times;
        accounts += fmt::format("  {:<24}{:>5} times {:>+7}\n", kind, sum.times, sum.gold);
    }
    std::string used;
    for (const Memory& night : memory)
        used += fmt::format(" {:.2f} ({})", static_cast<double>(night.bytes) / 1e6, night.objects);
    return fmt::format(
        "{} days, {} fights, {} starts, of which {} after closing in the middle of something\n{}\n"
        "gold: {} in the end, never below {}, booked as\n{}MB (and objects) after each of the last days, in "
        "one run:{}\n",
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
                            Game::PlayerGradeManager::GetInstance().Level(),
                            Level::ChapterManager::getInstance().countUnlockedChapter(),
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
    if (std::exchange(_movements, ledger.movements) != ledger.movements && _framesToClose < 0 &&
        _chance.range(0, oneInMovements) == 0)
        _framesToClose = _chance.range(0, 2) * _chance.range(0, latest);
    if (_framesToClose >= 0 && _framesToClose-- == 0) throw Closed();
}

void Career::check() const {
    if (!_troubles.empty()) throw std::runtime_error("something has gone wrong");
    if (!ledger.faults.empty() || ledger.lowest < 0) throw std::runtime_error("the accounts are wrong");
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
            CareerDay day = evening<CareerDay>();
            if (isNewRun) day.arrive();
            return (day.*errand)();
        } catch (const Closed&) {
            ++interruptions;
            quit();
        }
}

void Career::playOverNetwork(bool isHost) {
    quit();
    check();
    _lastPage = "network duel";
    const auto started = [this] { setClock(), ledger.open(); };
    _troubles =
        NetworkEvening(nextStart(), isHost, _goals.roundLimit, {started, [this] { ledger.close(); }}).play();
    check();
}
