#include "engine/network/WrongAnswers.h"

#include "engine/prelude.h"

#include <gtest/gtest.h>

namespace {

TEST(WrongAnswersTest, EachOneMakesTheNextWaitLongerForItsAddressOnly) {
    WrongAnswers answers;
    double now = 0;
    for (const double wait : {1, 2, 4, 8, 16, 32, 60, 60}) {
        EXPECT_FALSE(answers.mustWait("guesser", now));
        answers.add("guesser", now);
        EXPECT_TRUE(answers.mustWait("guesser", now + wait - 0.1)) << wait;
        EXPECT_FALSE(answers.mustWait("friend", now));
        now += wait;
    }
    answers.forget("guesser");
    answers.add("guesser", now);
    EXPECT_FALSE(answers.mustWait("guesser", now + 1)) << "he has known it in the end";
}

}  // namespace
