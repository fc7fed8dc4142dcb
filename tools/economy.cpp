// Plays two months of many players by the real rules and tables, and prints what they own by then;
// docs/economy.md explains it. Whoever changes a price, a reward or a source runs it before and after.
#include "common/players/SimulatedPlayer.h"
#include "common/running/explain.h"
#include "common/running/onAllCores.h"
#include "engine/assets/Resources.h"
#include "engine/prelude.h"
#include "engine/store/Language.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace {

constexpr int players = 400, days = 60;  // as long as the season pass lasts

struct State {
    int weapons, suits, maps, grade, chapters, points, rank, things;
};
using Life = std::vector<State>;  // by day; the first one is the start

State now(const SimulatedPlayer& player) {
    const UserDataManager& profile = UserDataManager::GetInstance();
    const Rank::RankManager& ranked = Rank::RankManager::getInstance();
    return {Weapon::WeaponManager::getInstance().countOwned(),
            static_cast<int>(Skin::SkinManager::getInstance().getUnlockSkinList().size()),
            static_cast<int>(profile.unlockMapList->size()),
            Game::PlayerGradeManager::GetInstance().Level(),
            Level::ChapterManager::getInstance().countUnlockedChapter(),
            ranked.getCurrRankPoint(),
            ranked.getCurrRank(),
            player.things()};
}

std::vector<Life> play(const SimulatedPlayer::Habits& habits) {
    std::vector<Life> lives(players);
    onAllCores(lives.size(), [&](size_t i) {
        const App game(AppSettings{.assets = "assets", .store = {}, .seed = i + 1});
        SimulatedPlayer player(habits);
        lives[i].push_back(now(player));
        for (int day = 0; day < days; ++day) {
            player.playDay();
            lives[i].push_back(now(player));
        }
    });
    return lives;
}

// Of all players on that day.
float mean(const std::vector<Life>& lives, int day, int State::* what) {
    float sum = 0;
    for (const Life& life : lives) sum += static_cast<float>(life[day].*what);
    return sum / static_cast<float>(lives.size());
}

int middle(const std::vector<Life>& lives, int day, int State::* what) {
    std::vector<int> values;
    for (const Life& life : lives) values.push_back(life[day].*what);
    std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
    return values[values.size() / 2];
}

std::string nameOf(int rank) {
    const std::string& title = ConfigsManager::getInstance().GetDivisionConfig().getDivision(rank).title;
    return fmt::format("{} {}", the<Language>().text(title), (rank + 4) % 5 + 1);
}

// How many days of 100 between two of them bring something new, and the longest that anybody waits for it.
std::pair<int, int> news(const std::vector<Life>& lives, int from, int to) {
    int good = 0, longest = 0;
    for (const Life& life : lives)
        for (int day = from + 1, wait = 0; day <= to; ++day) {
            const bool isNew = life[day].things > life[day - 1].things;
            good += isNew;
            wait = isNew ? 0 : wait + 1;
            longest = std::max(longest, wait);
        }
    return {100 * good / (static_cast<int>(lives.size()) * (to - from)), longest};
}

template <class Row> int usable(const std::vector<Row>& rows) {
    return static_cast<int>(
               std::count_if(rows.begin(), rows.end(), [](const Row& row) { return !row.isDisable; })) -
           1;
}

void printDays(const std::vector<Life>& lives) {
    ConfigsManager& tables = ConfigsManager::getInstance();
    fmt::print("| after day | weapons of {} | suits of {} | maps of {} | grade | chapters passed | rank |\n",
               usable(tables.GetWeaponConfig().weapons), usable(tables.GetAvatarConfig().avatars),
               usable(tables.GetMapConfig().maps));
    fmt::print("| --- | --- | --- | --- | --- | --- | --- |\n");
    for (const int day : {1, 3, 7, 14, 30, 60})
        fmt::print("| {} | {:.0f} | {:.0f} | {:.0f} | {:.0f} | {:.0f} | {} |\n", day,
                   mean(lives, day, &State::weapons), mean(lives, day, &State::suits),
                   mean(lives, day, &State::maps), mean(lives, day, &State::grade),
                   mean(lives, day, &State::chapters),
                   middle(lives, day, &State::points) > 0 ? nameOf(middle(lives, day, &State::rank)) : "-");
}

void printNews(const char* who, const std::vector<Life>& lives) {
    const auto [all, longest] = news(lives, 0, days);
    fmt::print("| {} | {:.0f} | {:.0f} | {:.0f} | {} | {} | {} | {} | {} |\n", who,
               mean(lives, days, &State::weapons), mean(lives, days, &State::suits),
               mean(lives, days, &State::maps), all, news(lives, 0, 20).first, news(lives, 20, 40).first,
               news(lives, 40, 60).first, longest);
}

void print() {
    const App game(AppSettings{.assets = "assets"});
    const std::vector<Life> lives = play({});
    printDays(lives);
    fmt::print("\n| after {} days | weapons | suits | maps | days of 100 with something new | until day 20 | "
               "until 40 | "
               "until 60 | longest wait, days |\n",
               days);
    fmt::print("| --- | --- | --- | --- | --- | --- | --- | --- | --- |\n");
    printNews("the same player", lives);
    printNews("keeps some gold for quiet days", play({.isThrifty = true}));
    printNews("wins six of ten", play({.wins = 6}));
    printNews("watches three videos a day", play({.videos = 3}));
    printNews("fights 20 rounds a day", play({.rounds = 20}));
}

}  // namespace

int main(int count, char** arguments) {
    if (count > 1) return explain("usage: tools/economy\n", count, arguments);
    print();
}
