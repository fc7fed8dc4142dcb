// Who aims to the left holds the mirror image of what he holds on the right.
#include "AllWeapons.h"
#include "match/weapons/WeaponDuel.h"

#include <gtest/gtest.h>

namespace {

// All that is drawn of it or strikes, while it points to one side.
std::vector<std::pair<std::string, Affine>> looks(Object& held, bool left) {
    held.setDegrees(left ? 180 : 0);
    std::vector<std::pair<std::string, Affine>> all;
    for (const Component* part : held.allBelow<Component>(Hidden::include)) {
        Affine place = part->object().affine();
        place.origin = place.origin - held.position2();
        if (left) place = Affine{{-1, 0}, {0, 1}, {}} * place;
        all.emplace_back(part->object().name() + " " + part->className(), place);
    }
    return all;
}

void expectMirrored(Object& right, Object& left) {
    const auto wanted = looks(right, false), found = looks(left, true);
    ASSERT_EQ(wanted.size(), found.size());
    for (size_t i = 0; i < wanted.size(); ++i) {
        const auto& [name, place] = wanted[i];
        const Affine& other = found[i].second;
        const float off = distance(place.origin, other.origin) + distance(place.right, other.right) +
                          distance(place.up, other.up);
        EXPECT_LT(off, 0.01f) << name;
    }
}

// What is a weapon of its own there.
Object* inRightHand(const WeaponDuel& duel, size_t player) {
    const Object& hand = *duel.ring.fighter(player - 1).tranHandRight;
    for (const Ref<Object>& part : duel.weapons.at(player)->partsElsewhere())
        if (const auto* joint = part->get<AnchoredJoint>();
            joint && joint->connectedBody() == hand.get<Body>())
            return part.get();
    return nullptr;
}

constexpr int ball = 53;  // it rolls on when he turns round

struct LeftSideTest : testing::TestWithParam<int> {};

TEST_P(LeftSideTest, IsTheRightOneMirrored) {
    if (GetParam() == ball) GTEST_SKIP();
    WeaponDuel duel(GetParam());
    duel.give(GetParam(), 2);
    expectMirrored(duel.weapon(1), duel.weapon(2));
    duel.ring.stick(1).pushed = {0.25f, 0};
    duel.push({-0.25f, 0});
    expectMirrored(duel.weapon(2), duel.weapon(1));
    for (int player : {1, 2}) duel.weapons.at(static_cast<size_t>(player))->ResetWeapon();
    expectMirrored(duel.weapon(1), duel.weapon(2));
    if (Object* held = inRightHand(duel, 1)) expectMirrored(*held, *inRightHand(duel, 2));
}

TEST(ThrownWeaponTest, TurnsRoundWithHimOnlyWhenHeHasItBack) {
    for (const int thrown : {5, 27, 48}) {
        WeaponDuel duel(thrown);
        duel.untilReady();
        duel.useSkill();
        duel.ring.steps(5);
        const bool up = duel.weapon().affine().area() > 0;
        duel.push({-0.25f, 0});
        EXPECT_EQ(duel.weapon().affine().area() > 0, up) << thrown;
        duel.letGo();
        duel.ring.steps(500);
        EXPECT_EQ(duel.weapon().affine().area() > 0, !up) << thrown;
    }
}

INSTANTIATE_TEST_SUITE_P(Weapons, LeftSideTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
