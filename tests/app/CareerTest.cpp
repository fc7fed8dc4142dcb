// From the first start to grade 10, a chapter and a division. With CAREER=whole he goes all the way, and
// tells his figures; CAREER_SEED=N is another player. `tools/journey --career` takes the pictures.
#include "common/players/Career.h"
#include "common/faultsOfScene.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <unistd.h>

using testing::IsEmpty;

namespace {

struct CareerTest : testing::Test {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / fmt::format("career-{}", getpid());

    CareerTest() { std::filesystem::create_directories(folder); }
    ~CareerTest() override { std::filesystem::remove_all(folder); }

    static std::string setting(const char* name, const char* otherwise) {
        const char* value = std::getenv(name);
        return value ? value : otherwise;
    }
};

TEST_F(CareerTest, OnePlayersWayHasNoDeadEndAndHisAccountsAreRight) {
    const bool isWhole = setting("CAREER", "") == "whole";
    std::set<std::string> seen;
    const auto checkRoom = [&](const std::string& page) {
        if (!isWhole || !seen.insert(page).second) return;
        EXPECT_THAT(faultsOfScene(), IsEmpty()) << "on the page \"" << page << '"';
    };
    const AppSettings settings{.store = folder / "saved", .seed = std::stoull(setting("CAREER_SEED", "1"))};
    Career career(isWhole ? Career::all() : Career::Goals{}, {settings, {}, checkRoom});
    const std::vector<std::string> troubles = career.play();
    if (isWhole) fmt::print("{}", career.figures());
    ASSERT_THAT(troubles, IsEmpty());
    for (const char* kind : {"round of teams", "round over the network", "task", "free spin", "advanced pass",
                             "chapter", "division"})
        EXPECT_TRUE(career.ledger.sums.contains(kind)) << kind;

    // Templates stay once they are loaded: after two days he still meets new ones, after ten hardly any.
    const Career::Memory halfway = career.memory.at(career.memory.size() / 2 - 1),
                         last = career.memory.back();
    EXPECT_LT(last.bytes, halfway.bytes + (isWhole ? 1'000'000 : 3'000'000));
    EXPECT_EQ(last.objects, halfway.objects);
}

}  // namespace
