/*
 * Checks that ObjectPool reuses released objects, last one first, and clears them on the way.
 */
#include "profile/common/ObjectPool.h"

#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

TEST(ObjectPoolTest, HandsOutWhatWasReleasedLast) {
    TestApp game;
    Common::ObjectPool<std::string> pool({}, [](std::string& s) { s.clear(); });
    std::string* const a = pool.Get();
    std::string* const b = pool.Get();
    EXPECT_NE(a, b);
    EXPECT_EQ(pool.CountAll(), 2);
    *a = "used";
    pool.Release(b);
    pool.Release(a);
    pool.Release(a);
    // The second release is refused, otherwise the next two calls would both return a.
    EXPECT_TRUE(game.logged("already released"));
    EXPECT_EQ(pool.Get(), a);
    EXPECT_EQ(*a, "");
    EXPECT_EQ(pool.Get(), b);
    // Counts the objects made, so reuse leaves it at 2.
    EXPECT_EQ(pool.CountAll(), 2);
}

}  // namespace
