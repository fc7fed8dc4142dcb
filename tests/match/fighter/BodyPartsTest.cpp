#include "common/fights/Ring.h"
#include "engine/physics/Joint.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/ErrorColliderCheck.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/skinad.h"
#include "match/state/GameManager.h"

#include <gtest/gtest.h>

#include <set>

namespace {

struct BodyPartsTest : testing::Test {
    Ring ring{{.fighters = std::vector<std::string>(2, "Prefabs/Fighter")}};
    PlayerRoot& fighter = ring.fighter();

    // As if the part had met this.
    void touch(Object& part, Object& other, float speed = 0) {
        part.get<skinad>()->collisionEnter({*part.get<Collider>(), *other.get<Collider>(), {}, {speed, 0}});
    }
};

TEST_F(BodyPartsTest, AWeaponAtTenUnitsASecondTakesHisBalanceForTwentySevenSteps) {
    ring.steps(1);
    Object& bat = ring.addBox("arme", {0, 30}, {1, 1});
    touch(*fighter.tranBodyUpper, bat, 10);
    const Equilibre& balance = *fighter.tranHead->get<Equilibre>();
    int steps = 0;
    for (; balance.stun >= 1; ++steps) ring.steps(1);
    EXPECT_EQ(steps, 27);
    EXPECT_LT(fighter.corpsDeAutreStick->object().get<Equilibre>()->stun, 1);
}

TEST_F(BodyPartsTest, APartThatKeepsTouchingAnotherFighterSlipsThroughHim) {
    ring.steps(1);
    Object& hand = *fighter.tranHandRight;
    const int own = hand.layer();
    for (int touches = 1; touches <= 4; ++touches) {
        touch(hand, *ring.fighter(1).tranHead);
        EXPECT_EQ(hand.layer(), touches < 4 ? own : 20) << touches;
        ring.steps(1);
    }
    // It comes back when the count ends, but not inside somebody.
    PlayerRoot& other = ring.fighter(1);
    other.corpsDeAutreStick->freeze(Freeze::all);  // or he would fall out of it
    for (int i = 0; i < 100; ++i) {
        other.corpsDeAutreStick->teleportGroup(hand.position2() - other.tranBodyUpper->position2());
        ring.steps(1);
        ASSERT_EQ(hand.layer(), 20) << i;
    }
    other.corpsDeAutreStick->teleportGroup({10, 0});
    ring.steps(2);
    EXPECT_EQ(hand.layer(), own);
}

// As a computer is that stands right above its enemy.
TEST_F(BodyPartsTest, WhoIsSteeredToAndFroInEachStepKeepsHisFaceStill) {
    const Object& face = *fighter.tranHead->find("face");
    ring.stick().pushed = {-1, 0};
    ring.steps(2);
    EXPECT_LT(face.localScale().x, 0) << "else it turns at once";
    int turns = 0;
    for (int i = 0; i < 50; ++i) {
        ring.stick().pushed = {i % 2 == 0 ? 0.1f : -0.1f, 1};
        const float before = face.localScale().x;
        ring.steps(1);
        turns += face.localScale().x != before;
    }
    EXPECT_LE(turns, 1);
    ring.stick().pushed = {1, 0};
    ring.steps(10);
    EXPECT_GT(face.localScale().x, 0) << "it follows as soon as he has come to a side";
}

TEST_F(BodyPartsTest, ParalysisTakesAwayOnlyWhatItGave) {
    Body &head = *fighter.headRigibody, &hips = *fighter.corpsDeAutreStick,
         &chest = *fighter.tranBodyUpper->get<Body>(), &hand = *fighter.tranHandLeft->get<Body>();
    head.setConstraints(Freeze::position);
    chest.setConstraints(Freeze::all);
    hand.setConstraints(Freeze::rotation);
    fighter.OnPalsy(0.5f);
    EXPECT_EQ(hips.constraints(), Freeze::rotation);
    fighter.OnPalsy(5);
    head.setConstraints(Freeze::position);
    ring.steps(24);
    EXPECT_EQ(hips.constraints(), Freeze::rotation);
    ring.steps(2);
    EXPECT_EQ(hips.constraints(), Freeze::none) << "the first paralysis counts";
    EXPECT_EQ(head.constraints(), Freeze::position);
    EXPECT_EQ(chest.constraints(), Freeze::position);
    EXPECT_EQ(hand.constraints(), Freeze::rotation) << "a skill holds it";
}

TEST_F(BodyPartsTest, WhoIsStuckInsideSceneryIsPutBackWhoLiesOnTheFloorIsNot) {
    const Vec2 start = fighter.tranHead->position2();
    fighter.corpsDeAutreStick->teleportGroup({5, 0});
    for (Body* body : fighter.object().allBelow<Body>()) body->setConstraints(Freeze::all);
    // Into his head, not to its middle.
    Object& block = ring.addBox("mur", fighter.tranHead->position2() + Vec2(0, 1.2f), {1, 1.4f});
    ring.steps(200);
    EXPECT_GT(distance(fighter.tranHead->position2(), start), 4);
    block.setPosition(fighter.tranHead->position2());
    ring.steps(130);
    EXPECT_LT(distance(fighter.tranHead->position2(), start), 0.1f);

    fighter.corpsDeAutreStick->teleportGroup({10, 0});
    ring.addBox("mur", fighter.tranHandLeft->get<Collider>()->center(), {0.1f, 0.1f});
    ring.steps(130);
    EXPECT_LT(distance(fighter.tranHead->position2(), start), 0.1f) << "his left hand holds all of him";
}

TEST_F(BodyPartsTest, WhoHangsOnALedgeByHisNeckIsPutBack) {
    const float start = fighter.corpsDeAutreStick->position().x;
    for (const float thickness : {0.36f, 0.56f}) {  // the thinnest ledge, and most of them
        fighter.corpsDeAutreStick->teleportGroup({8, 3});
        const Vec2 top = fighter.tranHead->position2() - Vec2(0, 0.02f);
        Object& ledge = ring.addBox("sol", top - Vec2(0, thickness / 2), {7, thickness});
        ring.steps(100);
        EXPECT_GT(fighter.corpsDeAutreStick->position().x, start + 7) << thickness;
        ring.steps(50);
        EXPECT_LT(fighter.corpsDeAutreStick->position().x, start + 1) << thickness;
        ledge.destroy();
    }
}

TEST_F(BodyPartsTest, ANewRoundFindsHimAsHeWasMade) {
    std::vector<Vec3> rest;
    for (const Object* part : fighter.object().children()) rest.push_back(part->localPosition());
    ring.stick().pushed = {1, 0.3f};
    ring.steps(150);
    fighter.corpsDeAutreStick->setAngularVelocity(2000);
    fighter.GetColliderList().front()->setEnabled(false);
    fighter.tranHead->setLayer(20);
    ring.steps(20);

    fighter.OnInit(fighter.gamingPlayerManager);
    ring.steps(10);
    for (size_t i = 0; i < 12; ++i)
        EXPECT_LT(distance(fighter.object().child(i)->localPosition(), rest[i]), 0.05f)
            << fighter.object().child(i)->name();
    EXPECT_TRUE(fighter.GetColliderList().front()->isEnabled());
    EXPECT_EQ(fighter.tranHead->layer(), 8);
    for (const HingeJoint* hinge : fighter.object().allBelow<HingeJoint>())
        EXPECT_LT(std::abs(hinge->angle()), 5);
    fighter.RigbodyReset();
    fighter.headRigibody->setConstraints(Freeze::none);
    ring.stick().pushed = {};
    ring.steps(100);
    EXPECT_TRUE(isStanding(fighter));
}

TEST_F(BodyPartsTest, ASuitLiesOverThePlainPartsAndAPlainOneTakesItOff) {
    const Ref<Sprite>& head = fighter.parts[10];
    const Picture* hat = resources().get<Picture>("Suit/hero46/head_46");
    ASSERT_TRUE(hat);
    fighter.SetTempHeadSprite(hat);
    EXPECT_EQ(head->picture, hat);
    fighter.SetTempHeadSprite(nullptr);
    EXPECT_EQ(head->picture, nullptr);
    EXPECT_EQ(fighter.parts.size(), 14u);
    for (const Ref<Sprite>& part : fighter.parts) EXPECT_TRUE(part);
}

TEST_F(BodyPartsTest, ShoesComeAndGoWithTheSuitOverFeetThatStay) {
    constexpr int wizard = 43, teapot = 9;
    const Picture* foot = resources().get<Picture>("Pictures/Fighter/plain/foot");
    const auto shoes = [&] {
        std::set<const Picture*> both;
        for (const char* leg : {"left leg/shoe", "right leg/shoe"})
            both.insert(fighter.object().find(leg)->all<Sprite>().at(1)->picture);
        return both;
    };
    for (const int suit : {wizard, teapot}) {
        fighter.refresh({suit, suit, 0});
        const Picture* shoe = suit == wizard ? resources().get<Picture>("Suit/hero43/Suit_43_1") : nullptr;
        EXPECT_EQ(shoes(), std::set{shoe}) << suit;
        EXPECT_EQ(fighter.parts[0]->picture, foot);
        EXPECT_EQ(fighter.parts[1]->picture, foot);
    }
}

}  // namespace
