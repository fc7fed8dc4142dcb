// What has its own clock on a map: wind, hose, moth, pods, tap, mobile, vacuum cleaner, hole punch, bubbles.
#include "common/Scenery.h"
#include "common/TestApp.h"
#include "common/fights/ComputerDuel.h"
#include "common/fights/Ring.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Sprite.h"
#include "match/arena/Arena.h"
#include "match/arena/CrushableBlock.h"
#include "match/arena/MapReset.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"

#include <gtest/gtest.h>

namespace {

// One fighter on a map whose floor is that of the ring.
struct Ride : Ring {
    explicit Ride(int id) : Ring({}) {
        instantiate(resources().prefab("Prefabs/Map/Map_" + std::to_string(id)), Vec3());
    }
    Vec2 place() const { return fighter().corpsDeAutreStick->position(); }
    void putAt(Vec2 to) const { fighter().corpsDeAutreStick->teleportGroup(to - place()); }
};

}  // namespace

TEST(ArenaShowsTest, WhirlsTakeTurnsAndTheDraughtBlowsToTheOneThatIsUp) {
    Arena tub(12);
    const Object& draught = tub.part("wind/draught");
    tub.wait(2.9f);
    EXPECT_EQ(tub.shownBelow("wind"), 0);
    tub.wait(1);
    for (const bool left : {true, false, true}) {
        EXPECT_EQ(tub.part("wind/left whirl").isShown(), left);
        EXPECT_EQ(tub.part("wind/right whirl").isShown(), !left);
        EXPECT_NEAR(draught.right().x, left ? -1 : 1, 0.01f);
        EXPECT_NEAR(draught.localPosition().x, 0, 0.01f);
        tub.wait(3);
    }
    tub.reset().ResetMap();
    EXPECT_EQ(tub.shownBelow("wind"), 0);
}

TEST(ArenaShowsTest, TheHoseSwingsOutAndBackAndBeginsEitherWay) {
    Arena lawn(15);
    const auto angle = [&] { return std::remainder(lawn.part("hose").degrees(), 360.0f); };
    lawn.wait(2);
    EXPECT_NEAR(std::abs(angle()), 11.5f, 0.3f);
    lawn.wait(2);
    EXPECT_NEAR(angle(), 0, 0.3f);
    int up = 0;
    for (int round = 0; round < 20; ++round) {
        lawn.reset().ResetMap();
        lawn.steps(3);
        up += angle() > 0;
    }
    EXPECT_NEAR(up, 10, 7);
}

TEST(ArenaShowsTest, AMothThatShinesWhenTheRoundEndsStaysInTheDark) {
    Arena attic(16);
    const Object& moth = attic.part("moth");
    attic.wait(5.5f);
    EXPECT_TRUE(attic.part("moth/light").isShown());
    const float x = moth.localPosition().x;
    EXPECT_NEAR(x, -1, 0.2f) << "8 to the left and 7 back";
    attic.reset().ResetMap();
    attic.wait(4.9f);
    EXPECT_FALSE(attic.part("moth/light").isShown());
    EXPECT_EQ(moth.localPosition().x, x);
    attic.wait(1);
    EXPECT_GT(moth.localPosition().x, x + 2);
}

TEST(ArenaShowsTest, APodFrownsForASecondAndSpitsThreePeasThatComeBack) {
    Arena patch(17);
    patch.part("right pod").hide();
    patch.wait(4.3f);
    EXPECT_FALSE(patch.part("left pod/frown").isShown());
    patch.wait(0.2f);
    EXPECT_TRUE(patch.part("left pod/frown").isShown());
    patch.wait(1);
    EXPECT_FALSE(patch.part("left pod/frown").isShown());
    for (const int peas : {1, 2, 3, 3}) {
        EXPECT_EQ(patch.shownBelow("left pod/peas"), peas);
        patch.wait(0.3f);
    }
    patch.wait(3);
    EXPECT_EQ(patch.shownBelow("left pod/peas"), 0);
}

TEST(ArenaShowsTest, APeaHurtsAndEnds) {
    Ring ring({.fighters = {"Prefabs/Fighter"}});
    ring.steps(50);
    Object& pea = *instantiate(resources().prefab("Prefabs/Map/Places/Pea"),
                               ring.fighter().tranHead->position() + Vec3(0, 2));
    pea.show();
    pea.get<Body>()->setVelocity({0, -10});
    ring.steps(20);
    EXPECT_FALSE(pea.isShown());
    EXPECT_NEAR(ring.fighter().barre->Hp, 0.97f, 1e-4f);
}

TEST(ArenaShowsTest, SpongesStayUntilTheNextRoundWhichBeginsWithOne) {
    Arena sink(13);
    sink.wait(10.2f);
    EXPECT_EQ(sink.shownBelow("tap"), 2);
    sink.reset().ResetMap();
    EXPECT_EQ(sink.shownBelow("tap"), 0);
    sink.steps(1);
    EXPECT_EQ(sink.shownBelow("tap"), 1);
    EXPECT_EQ(sink.part("tap").childCount(), 2u);
}

TEST(ArenaShowsTest, TheMobileDropsItsBallsOverTheCotAndAResetStopsTheOneInFlight) {
    Arena cot(22);
    const Object& ball = cot.part("mobile/hoop/pink");
    const Vec2 home = ball.position2();
    cot.wait(8.5f);
    EXPECT_FALSE(ball.isShown());
    EXPECT_TRUE(cot.part("mobile/light 1").isShown());
    cot.wait(2.3f);
    EXPECT_FALSE(cot.part("mobile/light 1").isShown());
    EXPECT_LT(ball.position().y, home.y - 2);
    EXPECT_LT(std::abs(ball.position().x - cot.objects.position().x), 13);
    cot.wait(0.3f);
    ASSERT_EQ(ball.parent()->name(), "hoop") << "it is on its way home";
    cot.reset().ResetMap();
    EXPECT_EQ(cot.shownBelow("mobile/hoop"), 4);
    EXPECT_LT(distance(ball.position2(), home), 0.01f);
    cot.wait(1);
    EXPECT_NEAR(distance(ball.position2(), cot.part("mobile").position2()), 2, 0.05f);
}

TEST(ArenaShowsTest, AResetWhileTheMobileTurnsLeavesItsBallsAtItsArms) {
    Arena cot(22);
    const Object& ball = cot.part("mobile/hoop/pink");
    const Vec3 home = ball.localPosition();
    cot.wait(4.3f);
    ASSERT_GT(std::abs(cot.part("mobile").degrees()), 10);
    cot.reset().ResetMap();
    EXPECT_LT(distance(ball.localPosition(), home), 0.01f);
}

TEST(ArenaShowsTest, TheVacuumCleanerWarnsBeforeItBlows) {
    Arena cupboard(21);
    const Sprite& body = *cupboard.part("cleaner/body").get<Sprite>();
    std::string seen;
    cupboard.wait(0.5f);
    for (int second = 0; second < 14; ++second) {
        seen += cupboard.part("cleaner/left blower").isShown() ? 'b'
                : cupboard.part("cleaner/warning").isShown()   ? 'w'
                : body.color.r > 0                             ? 's'
                                                               : '.';
        cupboard.wait(1);
    }
    EXPECT_EQ(seen, "...sswwwwbb...");
    cupboard.reset().ResetMap();
    cupboard.wait(1);
    EXPECT_EQ(body.color.r, 0) << "it was just coming out";
}

TEST(ArenaShowsTest, TheHosesBlowWhoeverStandsThereOntoTheShelves) {
    for (const float x : {-5.0f, -2.0f, 3.6f}) {
        Ride cupboard(21);
        cupboard.steps(445);  // it is about to cough
        cupboard.putAt({x, cupboard.place().y});
        cupboard.steps(250);
        EXPECT_NEAR(cupboard.place().x, std::copysign(10, x), 2.8f) << "from " << x;
        EXPECT_GT(cupboard.place().y, 4.2f) << "from " << x;
    }
}

TEST(ArenaShowsTest, TheNightLightsPushPeopleAwayFromBelowTheMobile) {
    for (const float x : {-3.0f, -1.5f, 1.5f, 3.0f}) {
        Ride cot(22);
        cot.steps(390);  // it has come down
        cot.putAt({x, cot.place().y});
        cot.steps(150);
        EXPECT_GT(std::abs(cot.place().x), 5) << "from " << x;
    }
}

TEST(ArenaShowsTest, TheLampPushesWhoeverStandsInItsWay) {
    for (const float x : {-1.0f, 0.0f, 1.0f}) {
        Ride desk(4);
        desk.putAt({x, desk.place().y});
        float farthest = 0;
        for (int i = 0; i < 300; ++i) {
            desk.steps(1);
            farthest = std::max(farthest, std::abs(desk.place().x - x));
        }
        EXPECT_GT(farthest, 0.25f) << "from " << x;
    }
}

TEST(ArenaShowsTest, TheTapWaitsWhenTenSpongesLieAbout) {
    Arena sink(13);
    for (int seconds = 0; seconds < 90; ++seconds) sink.wait(1);
    EXPECT_EQ(sink.shownBelow("tap"), 10);
}

TEST(ArenaShowsTest, TheWheelLiftsToWithinOneJumpOfTheUpperRail) {
    Ride run(29);
    run.steps(85);
    run.putAt({9.4f, 6.2f});  // on the paddle that comes up
    run.steps(40);
    run.fighter().playerDirection->TakeJump();
    for (int i = 0; i < 200; ++i) {
        run.stick().pushed = {run.place().y > 10 && run.place().x > 6 ? -1.0f : 0, 0};
        run.steps(1);
    }
    EXPECT_LT(run.place().x, 7.4f);
    EXPECT_GT(run.place().y, 8);
}

TEST(ArenaShowsTest, WhoStepsOffTheCurtainRailLandsInALoop) {
    for (const float side : {-1.0f, 1.0f}) {
        ComputerDuel duel({.map = 30, .weapons = {8, 8}, .levels = {0, 0}});
        const Vec2 middle = GameBegin::GetInstance()->objMap->object().position2();
        for (const size_t i : {0, 1}) duel.fighter(i).playerDirection->daze(true);
        Body& hips = *duel.fighter(0).corpsDeAutreStick;
        hips.teleportGroup(middle + Vec2(side * 14, 4) - hips.position());
        for (int i = 0; i < 250; ++i) duel.step();
        EXPECT_GT(hips.position().y, middle.y - 2) << "side " << side;
    }
}

TEST(ArenaShowsTest, ThePunchPassesOverWhatIsGoneAndEndsWithTheLastEraser) {
    Arena desk(14);
    const auto standing = [&] { return desk.objects.allBelow<CrushableBlock>().size(); };
    const Sprite& first = *desk.part("eraser 1").get<Sprite>();
    const Picture* whole = first.picture;
    desk.wait(2);
    EXPECT_NE(first.picture, whole);
    for (int i = 2; i <= 9; ++i) desk.part(fmt::format("eraser {}", i)).get<CrushableBlock>()->Crush(3);
    EXPECT_EQ(standing(), 2u);
    desk.wait(9);
    EXPECT_EQ(standing(), 0u);
    EXPECT_FALSE(desk.part("dot").isShown());
    desk.reset().ResetMap();
    EXPECT_EQ(standing(), 10u);
    EXPECT_EQ(first.picture, whole);
    desk.wait(2);
    EXPECT_NE(first.picture, whole) << "it begins with the first one again";
}

TEST(ArenaShowsTest, ABubblePopsASecondAfterAnythingButTheFloorHasTouchedIt) {
    for (const char* tag : {"sol", "arme"}) {
        TestApp app;
        Object& bubble = *instantiate(resources().prefab("Prefabs/Map/Places/Bubble"));
        bubble.show();
        build("thing", {0, 0.6f}, R"({"Body": {}, "BoxCollider": {}})").setTag(tag);
        app.steps(45);
        EXPECT_TRUE(bubble.isShown());
        app.steps(15);
        EXPECT_EQ(bubble.isShown(), tag == std::string("sol"));
    }
}

TEST(ArenaShowsTest, TheCrossTurnsOnThroughTheNextRound) {
    Arena lounge(23);
    lounge.steps(25);
    lounge.reset().ResetMap();
    lounge.steps(25);
    EXPECT_NEAR(lounge.part("cross").degrees(), 60, 0.1f);
}
