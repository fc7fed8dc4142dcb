#include "engine/time/MainThread.h"

#include "common/TestApp.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

TEST(MainThreadTest, WhatOtherThreadsHandOverRunsInItsOrderWithTheNextFrame) {
    const TestApp app;
    constexpr size_t threads = 4;
    constexpr int calls = 500;
    std::vector<std::vector<int>> arrived(threads);
    const std::thread::id here = std::this_thread::get_id();
    {
        std::vector<std::jthread> others;
        for (size_t t = 0; t < threads; ++t)
            others.emplace_back([door = the<MainThread>().door(), &list = arrived[t], here] {
                for (int i = 0; i < calls; ++i)
                    door.pass([&list, i, here] {
                        if (std::this_thread::get_id() == here) list.push_back(i);
                    });
            });
        for (int i = 0; i < 20; ++i) app.app->step();
    }
    app.app->step();
    for (const std::vector<int>& list : arrived) {
        ASSERT_EQ(list.size(), static_cast<size_t>(calls));
        EXPECT_TRUE(std::is_sorted(list.begin(), list.end()));
    }
}

TEST(MainThreadTest, AFailureDoesNotKeepTheOthersFromRunning) {
    TestApp app;
    int ran = 0;
    const MainThread::Door door = the<MainThread>().door();
    door.pass([] { throw std::runtime_error("a bad day"); });
    door.pass([&] { ++ran; });
    door.pass([&, door] { door.pass([&] { ++ran; }); });
    app.steps(1);
    EXPECT_EQ(ran, 1) << "what is handed over meanwhile waits for the next frame";
    EXPECT_TRUE(app.logged("a bad day"));
    app.steps(1);
    EXPECT_EQ(ran, 2);
}

TEST(MainThreadTest, ADoorLeadsNowhereOnceTheGameHasEnded) {
    auto app = std::make_unique<TestApp>();
    const MainThread::Door door = the<MainThread>().door();
    const auto kept = std::make_shared<int>();
    door.pass([kept] {});
    app.reset();
    door.pass([kept] {});
    EXPECT_EQ(kept.use_count(), 1) << "nothing waits for a frame that never comes";
}

}  // namespace
