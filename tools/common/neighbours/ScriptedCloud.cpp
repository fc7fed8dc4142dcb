#include "common/neighbours/ScriptedCloud.h"

Cloud::LeaderboardData ScriptedCloud::boardOf(int entries) {
    const std::pair<const char*, int> players[] = {
        {"Sir Crumbalot", 7}, {"토스트 왕", 26}, {"Ложка", 43}, {"Player482913", 46}, {"Bánh mì", 2}};
    LeaderboardData board;
    for (int place = 1; place <= entries; ++place) {
        const auto& [name, suit] = players[static_cast<size_t>(place - 1) % std::size(players)];
        board._allItemData.push_back({place, name, 12'000 / place, suit, place == entries});
    }
    return board;
}
