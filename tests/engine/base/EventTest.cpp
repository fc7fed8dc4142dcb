#include "engine/base/Event.h"

#include <gtest/gtest.h>

#include <memory>

using namespace engine;

namespace {

struct Page : Referable {};

TEST(EventTest, OneThatIsNeverRaisedDoesNotCollectThoseWhoAreGone) {
    Event<> event;
    const auto heard = std::make_shared<int>(0);
    Page stays;
    event.add(&stays, [heard] { ++*heard; });
    for (int i = 0; i < 1000; ++i) {
        Page goes;
        event.add(&goes, [heard] { ++*heard; });
    }
    EXPECT_LT(heard.use_count(), 10) << "each listener that is kept holds it";
    event();
    EXPECT_EQ(*heard, 1);
}

}  // namespace
