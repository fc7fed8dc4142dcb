#include "common/fights/FightReport.h"
#include "common/fights/RiseWatch.h"
#include "match/fighter/PlayerRoot.h"

#include <gtest/gtest.h>

namespace {

TEST(BeginnersTest, ASeedPlaysTheSameRoundAgain) {
    const FightSettings settings{{.seed = 5, .beginners = 1}, 1, 20};
    EXPECT_EQ(FightReport::line(fight(settings).front()), FightReport::line(fight(settings).front()));
}

}  // namespace
