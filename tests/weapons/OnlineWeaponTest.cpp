// Every weapon in a duel between two devices: both must show the same.
#include "common/fights/Ring.h"
#include "common/network/NetworkFight.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/weapons/NewWeaponBase.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

namespace {

Game::NewWeaponBase& weapon() {
    return *NetworkFight::fighter(1).object().getBelow<Game::NewWeaponBase>(Hidden::include);
}

// Everything below the weapon that is seen, and what a blow does.
std::vector<std::string> look() {
    std::vector<std::string> seen;
    const auto note = [&seen](const Object& o, const auto& again) -> void {
        const Vec3 size = o.localScale();
        if (o.ownFlag()) seen.push_back(fmt::format("{} {:.1f} {:.1f}", o.name(), size.x, size.y));
        for (const Object* child : o.children()) again(*child, again);
    };
    note(weapon().object(), note);
    for (const CollisionWeapon* blows : weapon().object().allBelow<CollisionWeapon>(Hidden::include))
        seen.push_back(fmt::format("{:.3f}", blows->DAMAGE));
    return seen;
}

class OnlineWeaponTest : public testing::TestWithParam<int> {};

// The joiner holds it, aims to both sides and lets go, over and over.
TEST_P(OnlineWeaponTest, LooksTheSameOnBothDevices) {
    NetworkFight fight({.weapons = {8, GetParam()}, .hasButtons = false});
    int alike = 0, changes = 0;
    std::vector<std::string> last;
    constexpr int looks = 100;
    for (int i = 0; i < looks; ++i) {
        fight.games.joiner([i] {
            const int phase = i % 6;
            NetworkFight::stick().pushed = {phase < 1 ? 0 : phase < 3 ? -0.25f : 0.25f, 0};
        });
        fight.games.frames(10);
        const std::vector<std::string> host = fight.games.host(look);
        alike += host == fight.games.joiner(look);
        changes += host != last;
        last = host;
    }
    EXPECT_GE(alike, looks * 8 / 10) << "a change may be under way when both are looked at";
    EXPECT_GE(changes, 4) << "its skill was used and ended, again and again";
    EXPECT_THAT(fight.games.hostThread().log, testing::IsEmpty());
    EXPECT_THAT(fight.games.joinerThread().log, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Weapons, OnlineWeaponTest, testing::ValuesIn(allWeapons()));

}  // namespace
