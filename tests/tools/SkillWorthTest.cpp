#include "common/fights/SkillWorth.h"

#include <gtest/gtest.h>

namespace {

constexpr int bat = 8, swatter = 10;

FightResult duel(bool keepsSkill, bool isWon) {
    FightResult round;
    round.settings.keepsSkill[0] = keepsSkill;
    round.weapons = {bat, swatter};
    round.winner = isWon ? 1 : 2;
    round.uses.resize(2);
    if (!keepsSkill) round.uses[0].push_back(0.1f);
    return round;
}

TEST(SkillWorthTest, TellsALossFromChance) {
    struct Case {
        int wonByIt, lostByIt;
        bool isLess;
    };
    for (const auto& [wonByIt, lostByIt, isLess] :
         {Case{0, 0, false}, {0, 6, false}, {0, 7, true}, {20, 35, false}, {20, 40, true}, {40, 20, false}}) {
        std::vector<FightResult> rounds;
        const auto play = [&](int times, bool with, bool without) {
            for (int i = 0; i < times; ++i) {
                rounds.push_back(duel(false, with));
                rounds.push_back(duel(true, without));
            }
        };
        play(wonByIt, true, false);
        play(lostByIt, false, true);
        play(50, true, true);
        SkillWorth worth({}, {});
        worth.count(bat, rounds);
        EXPECT_EQ(worth.isSound(), !isLess) << wonByIt << " won and " << lostByIt << " lost by it";
    }
}

TEST(SkillWorthTest, NamesWhoseUseTakesTooMuch) {
    constexpr int pencil = 4, chainsaw = 18;  // who holds the second pays for its skill himself
    struct Case {
        int weapon, foe;
        size_t uses;
        float taken;
        bool isSound;
    };
    for (const auto& [weapon, foe, uses, taken, isSound] : {Case{swatter, bat, 10, 0.7f, true},
                                                            {swatter, bat, 2, 0.72f, false},
                                                            {swatter, bat, 1, 0.72f, true},
                                                            {swatter, chainsaw, 2, 0.72f, true},
                                                            {bat, swatter, 2, 0.9f, true}}) {
        std::vector<FightResult> rounds;
        for (const int enemy : {foe, pencil})
            for (const bool keeps : {false, true})
                rounds.emplace_back(duel(keeps, true)).weapons = {weapon, enemy};
        rounds.front().uses[0].resize(10);
        std::fill_n(rounds.front().uses[0].begin(), uses, taken);
        SkillWorth worth({}, {});
        worth.count(weapon, rounds);
        EXPECT_EQ(worth.isSound(), isSound) << weapon << " against " << foe;
    }
}

TEST(SkillWorthTest, BothUseItOnlyWhereTheyMay) {
    SkillWorth worth({{.seed = 1, .map = 1}}, {bat, swatter});
    const std::vector<FightResult> rounds = worth.measure({bat}, 1);
    size_t his = 0, kept = 0, enemys = 0;
    for (const FightResult& round : rounds) {
        const size_t side = round.weapons[0] == bat ? 0 : 1;
        (round.settings.keepsSkill[side] ? kept : his) += round.uses[side].size();
        enemys += round.uses[1 - side].size();
    }
    EXPECT_GT(his, 0u);
    EXPECT_EQ(kept, 0u);
    EXPECT_GT(enemys, 0u) << "who always may";
}

}  // namespace
