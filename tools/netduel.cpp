// Lets games fight each other over a real network, each in a process of its own, and compares what their
// players see.
#include "common/network/WatchedDuel.h"
#include "common/running/explain.h"
#include "engine/assets/Resources.h"
#include "network/rooms/RoomRules.h"

#include <SDL2/SDL_image.h>

#include <csignal>
#include <cstring>
#include <list>
#include <map>
#include <random>
#include <unistd.h>

namespace {

constexpr const char* usage =
    R"(usage: tools/netduel [--rounds 10] [--pairs 1] [--delay MS] [--jitter MS] [--loss PERCENT] [--seed 1]
       [--weapons A,B] [--map M] [--pictures FILE.png] [--networks HOST,JOINER] [--every] [--leave]
       [--silence SECONDS]

Two games without a window, each a process of its own: one opens a room, the other finds it, and they fight round after round, all by touches and
in real time. What both see is compared, and what the line carries is measured. Ends with an error when anything differs or hangs,
when a game logs a warning or an error, and when a round takes more than 20 kB/s to the joiner or 2 kB/s to the host.
--pairs shares the rounds out among so many duels side by side. Delay and jitter count for one way. Without --weapons and --map each duel
draws its own. --networks names two network namespaces to play in. --pictures makes a film strip of the first fight: the host's on the left,
the same moments on the joiner's device on the right. --leave tries all ways out of a duel instead, from every moment of it.
--silence cuts the line once in each round, both ways or only one, and mends it after so long, at most four seconds: nobody may lose the match by
that, and what was held up must come within a second.
--every plays as many duels as it takes for every weapon and every map to have had a turn, --pairs of them at a time, and shares
the rounds out among them.
)";

struct Wish {
    // The keys are also the list of known options that take a value: read refuses a name that
    // isn't here, and at throws for one.
    std::map<std::string, std::string> options{{"--rounds", "10"}, {"--pairs", "1"},  {"--delay", "0"},
                                               {"--jitter", "0"},  {"--loss", "0"},   {"--seed", "1"},
                                               {"--weapons", ""},  {"--map", ""},     {"--pictures", ""},
                                               {"--networks", ""}, {"--silence", "0"}};
    bool leaves = false, every = false;

    bool read(int count, char** arguments) {
        // The last one wins if an option comes twice. An option that needs a value and has no word
        // after it ends the reading with false; otherwise the next word is its value, even if it
        // begins with dashes.
        for (int i = 1; i < count; ++i) {
            const std::string name = arguments[i];
            if (name == "--leave") leaves = true;
            else if (name == "--every") every = true;
            else if (options.contains(name) && i + 1 < count) options[name] = arguments[++i];
            else return false;
        }
        return true;
    }
    const std::string& text(const char* name) const { return options.at(name); }
    // Text that isn't a number counts as 0 here and in whole, without a complaint.
    double number(const char* name) const { return std::atof(text(name).c_str()); }
    int whole(const char* name) const { return std::atoi(text(name).c_str()); }
};

// What can be played over the network.
struct Choices {
    std::vector<int> weapons, maps;
    Choices() {
        // The App brings the assets that the maps are looked up in. It ends with the constructor,
        // and just the ids stay.
        const App app({.assets = assetsOfProgram()});
        for (int id = 1; id <= 200; ++id) {
            if (RoomRules::isWeapon(id)) weapons.push_back(id);
            if (RoomRules::isMap(id) && resources().prefab("Prefabs/Map/Map_" + std::to_string(id)))
                maps.push_back(id);
        }
    }
};

const Choices& choices() {
    static const Choices all;
    return all;
}

WatchedDuel::Settings settingsFor(const Wish& wish, int number) {
    // Each duel has a row of random numbers of its own: seed 1 and duel 3 start from 1003. Duels 0
    // to 999 don't run into those of the next seed.
    std::mt19937 chance(static_cast<unsigned>(wish.whole("--seed") * 1000 + number));
    const auto one = [&](const std::vector<int>& of) { return of[chance() % of.size()]; };
    WatchedDuel::Settings settings;
    // Process 12345 gives 45 * 100, so its duels are numbered from 4500. A hundred duels fit in
    // before the next block of numbers begins.
    settings.number = getpid() % 60 * 100 + number;  // others may play on this device, too
    settings.seed = chance();
    // Drawn even when the options below replace them, so that naming weapons doesn't change which
    // map the seed draws.
    settings.weapons = {one(choices().weapons), one(choices().weapons)};
    settings.map = one(choices().maps);
    // Text that doesn't match leaves the drawn weapons as they are, and a single number replaces
    // just the first.
    std::sscanf(wish.text("--weapons").c_str(), "%d,%d", &settings.weapons[0], &settings.weapons[1]);
    if (!wish.text("--map").empty()) settings.map = wish.whole("--map");
    // The line wants seconds and a share of 1: a delay of 150 becomes 0.15, a loss of 5 becomes
    // 0.05.
    settings.line = {.delay = wish.number("--delay") / 1000,
                     .jitter = wish.number("--jitter") / 1000,
                     .loss = wish.number("--loss") / 100};
    settings.silence = static_cast<float>(wish.number("--silence"));
    const std::string& networks = wish.text("--networks");
    // Without a comma find gives npos, which is cut down to the length: the first name is then the
    // whole text and the second is empty. The min in the next line keeps substr from starting
    // behind the end, where it would throw.
    const size_t comma = std::min(networks.find(','), networks.size());
    settings.networks = {networks.substr(0, comma), networks.substr(std::min(comma + 1, networks.size()))};
    return settings;
}

// Returns true when nothing was wrong, so callers can gather the results with &=.
bool tellWrong(const WatchedDuel& duel) {
    const WatchedDuel::Settings& s = duel.settings();
    if (!duel.wrong.empty())
        fmt::print("A duel with weapons {} and {} on map {}:\n", s.weapons[0], s.weapons[1], s.map);
    for (const std::string& what : duel.wrong) fmt::print("    {}\n", what);
    return duel.wrong.empty();
}

void watch(std::list<WatchedDuel>& duels) {
    // Each pass assumes that all are over until one duel says otherwise. Duels that are over are
    // still watched until the last one ends, and the pause of 5 ms keeps the loop from taking a
    // whole processor.
    for (bool isOver = false; !isOver; usleep(5000)) {
        isOver = true;
        for (WatchedDuel& duel : duels) {
            duel.watch();
            isOver &= duel.isOver();
        }
    }
}

// ---- rounds

double middle(std::vector<double> all) {
    if (all.empty()) return 0;
    // nth_element reorders, which is why the list comes as a copy. Of an even number the upper
    // middle is taken: 1, 2, 3, 4 gives 3.
    std::nth_element(all.begin(), all.begin() + static_cast<long>(all.size() / 2), all.end());
    return all[all.size() / 2];
}

// Gathers the measurements of several duels. Traffic keeps the highest value, because the busiest
// round counts, while times and distances are collected for their median.
struct Sum {
    int rounds = 0;
    double toHost = 0, fromHost = 0;
    std::vector<double> lags, apart, backs;
    std::array<std::vector<double>, 2> answers;

    void add(const WatchedDuel::Measured& duel) {
        rounds += duel.rounds;
        toHost = std::max(toHost, duel.toHost);
        fromHost = std::max(fromHost, duel.fromHost);
        lags.push_back(duel.lag * 1000);
        apart.push_back(duel.apart);
        backs.insert(backs.end(), duel.backs.begin(), duel.backs.end());
        for (size_t i : {0, 1})
            answers[i].insert(answers[i].end(), duel.answers[i].begin(), duel.answers[i].end());
    }
    void tell() const {
        fmt::print("{} rounds\n", rounds);
        fmt::print("{:.1f} kB/s to the joiner and {:.1f} kB/s to the host in the busiest round\n",
                   fromHost / 1000, toHost / 1000);
        fmt::print(
            "the joiner sees the fighters {:.0f} ms later than the host, and then {:.2f} units from there\n",
            middle(lags), middle(apart));
        fmt::print("from touch to movement: {:.0f} ms on the host's device, {:.0f} ms on the joiner's\n",
                   middle(answers[0]), middle(answers[1]));
        if (!backs.empty())
            fmt::print("after {} silences: {:.0f} ms until something ordered came, {:.0f} ms at most\n",
                       backs.size(), middle(backs), *std::max_element(backs.begin(), backs.end()));
    }
};

// Both strips, side by side.
void join(const std::string& left, const std::string& right, const std::string& to) {
    SDL_Surface *a = IMG_Load(left.c_str()), *b = IMG_Load(right.c_str());
    if (!a || !b) return;
    SDL_Surface* both =
        SDL_CreateRGBSurfaceWithFormat(0, a->w + b->w, std::max(a->h, b->h), 32, SDL_PIXELFORMAT_RGBA32);
    // Only the corner of the target counts for a blit, so width and height can stay 0: the right
    // strip starts where the left one ends.
    SDL_Rect place{a->w, 0, 0, 0};
    SDL_BlitSurface(a, nullptr, both, nullptr);
    SDL_BlitSurface(b, nullptr, both, &place);
    IMG_SavePNG(both, to.c_str());
    for (SDL_Surface* one : {a, b, both}) SDL_FreeSurface(one);
    for (const std::string& file : {left, right}) unlink(file.c_str());
}

bool fight(const Wish& wish) {
    const int pairs = std::max(1, wish.whole("--pairs"));
    std::list<WatchedDuel> duels;
    for (int i = 0; i < pairs; ++i) {
        WatchedDuel::Settings settings = settingsFor(wish, i);
        // Rounded up, so that no round is lost: 10 rounds among 3 pairs make 4 each, 12 in all.
        settings.rounds = (wish.whole("--rounds") + pairs - 1) / pairs;
        if (i == 0) settings.pictures = wish.text("--pictures");
        duels.emplace_back(settings);
    }
    watch(duels);
    Sum sum;
    bool isRight = true;
    for (const WatchedDuel& duel : duels) {
        // Unlike &&, &= still calls tellWrong after a failure, so what went wrong in the later
        // duels is printed, too.
        isRight &= tellWrong(duel);
        sum.add(duel.measured());
    }
    sum.tell();
    if (const std::string& pictures = wish.text("--pictures"); !pictures.empty())
        join(pictures + "host.png", pictures + "joiner.png", pictures);
    return isRight;
}

// The seed says who meets whom, and where.
bool fightWithEverything(const Wish& wish) {
    Choices order = choices();
    std::mt19937 chance(static_cast<unsigned>(wish.whole("--seed")));
    for (std::vector<int>* ids : {&order.weapons, &order.maps})
        std::shuffle(ids->begin(), ids->end(), chance);
    const auto inTurn = [](const std::vector<int>& of, int turn) {
        return of[static_cast<size_t>(turn) % of.size()];
    };
    // Two weapons and one map are used up per duel: 31 weapons and 12 maps need 16 duels. A list
    // that runs out starts again from its beginning.
    const int count = static_cast<int>(std::max((order.weapons.size() + 1) / 2, order.maps.size()));
    std::list<WatchedDuel> duels;
    Sum sum;
    bool isRight = true;
    // Starts at most one duel per pass, while there is room for it, then looks after the running
    // ones. Ends when the last was started and the list is empty.
    for (int next = 0; next < count || !duels.empty(); usleep(5000)) {
        if (next < count && std::ssize(duels) < std::max(1, wish.whole("--pairs"))) {
            WatchedDuel::Settings settings = settingsFor(wish, next);
            settings.weapons = {inTurn(order.weapons, 2 * next), inTurn(order.weapons, 2 * next + 1)};
            settings.map = inTurn(order.maps, next);
            // Spreads the remainder over the later duels: 40 rounds in 16 duels give the first
            // eight 2 and the others 3. next moves on here, so the lines above must come before.
            settings.rounds = std::max(1, (wish.whole("--rounds") + next++) / count);
            duels.emplace_back(settings);
        }
        // A duel is reported and added up before it is removed, because its results go with it.
        // That makes room for the next one.
        duels.remove_if([&](WatchedDuel& duel) {
            duel.watch();
            if (!duel.isOver()) return false;
            isRight &= tellWrong(duel);
            std::fflush(stdout);
            sum.add(duel.measured());
            return true;
        });
    }
    fmt::print("{} duels with {} weapons on {} maps\n", count, order.weapons.size(), order.maps.size());
    sum.tell();
    return isRight;
}

// ---- ways out

bool leave(const Wish& wish) {
    using Moment = Duellist::Moment;
    using Way = Duellist::Way;
    struct Try {
        std::string name;
        Duellist::Leaving leaving;
    };
    std::vector<Try> tries;
    const std::pair<Moment, const char*> moments[] = {
        {Moment::room, "in the room"},        {Moment::ready, "when all are ready"},
        {Moment::banner, "before the fight"}, {Moment::fight, "in the fight"},
        {Moment::paused, "in a pause"},       {Moment::result, "at the result"}};
    const std::pair<Way, const char*> ways[] = {
        {Way::button, "leaves"}, {Way::gone, "is gone"}, {Way::cut, "is cut off"}};
    // Being cut off is tried on the host's side alone, except in a pause, where both sides are
    // tried: 31 tries out of 36 combinations.
    for (const auto& [moment, where] : moments)
        for (const auto& [way, how] : ways)
            for (const bool isHost : {true, false})
                if (way != Way::cut || isHost || moment == Moment::paused)
                    tries.push_back({fmt::format("The {} {} {}", isHost ? "host" : "joiner", how, where),
                                     {moment, way, isHost}});
    bool isRight = true;
    const size_t atOnce = static_cast<size_t>(std::max(1, wish.whole("--pairs")));
    // Batches one after the other: with --pairs 4 the last one begins at 28 and has three tries.
    for (size_t first = 0; first < tries.size(); first += atOnce) {
        std::list<WatchedDuel> duels;
        for (size_t i = first; i < std::min(first + atOnce, tries.size()); ++i) {
            // The place in the whole list, not in the batch, is the number, so a try draws the
            // same weapons and map whatever --pairs says.
            WatchedDuel::Settings settings = settingsFor(wish, static_cast<int>(i));
            settings.leaving = tries[i].leaving;
            duels.emplace_back(settings);
        }
        watch(duels);
        for (size_t i = first; const WatchedDuel& duel : duels) {
            fmt::print("{}: {}\n", tries[i++].name, duel.ended);
            isRight &= tellWrong(duel);
        }
        std::fflush(stdout);
    }
    return isRight;
}

}  // namespace

int main(int count, char** arguments) {
    Wish wish;
    if (!wish.read(count, arguments)) return explain(usage, count, arguments);
    std::signal(SIGPIPE, SIG_IGN);  // an order to a game that has just ended is only lost
    return (wish.leaves ? leave(wish) : wish.every ? fightWithEverything(wish) : fight(wish)) ? 0 : 1;
}
