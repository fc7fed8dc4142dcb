/*
 * Plays two simulated devices, a host and a joiner, through opening, joining, matches, pauses and
 * departures, and compares what both sides end up with. Code in games.host or games.joiner runs
 * for that device, so room(), page() and match() mean its own objects there. What one side does
 * reaches the other only while games.frames lets them go on, which is why frames stand between an
 * action and the look at the other device. A match needs open, join and startMatch in that order;
 * these helpers bring their own frames.
 */
#include "common/neighbours/Unanswered.h"
#include "engine/network/Network.h"
#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/RoomTest.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

using NetworkDuelRoomManagerTest = RoomTest;

std::string scene() {
    return the<World>().scene();
}
// Counted on the device that runs it. The host has a slot himself, so his empty room gives 1.
size_t players() {
    return RoomTest::room().roomSlots().size();
}
// The copy keeps the values of one moment. The cast to a reference throws std::bad_cast if the
// current duel data is of another type.
Duel::NetworkDuelData record() {
    return dynamic_cast<Duel::NetworkDuelData&>(*GameManager::Instance()->duelData);
}

TEST_F(NetworkDuelRoomManagerTest, BothSeeTheWholeRoomWhenSomebodyJoins) {
    // Each device has its own user data. Map, name and weapon are set before open and join, so
    // that they are there when the room is set up.
    games.host([] { UserDataManager::GetInstance().networkDuelData.Map = 2; });
    games.joiner([] {
        UserDataManager::GetInstance().settingSaveData->name = "Anna";
        UserDataManager::GetInstance().networkDuelData.WeaponID = 8;
    });
    open();
    // The last note comes from NotedPage::OnInitPlayerUI: index, number of players, map, then
    // three switches without a gap. The host alone is therefore "0 of 1". ElementsAre also fixes
    // the order of the notes.
    EXPECT_THAT(games.host(heard),
                ElementsAre("host", "map 2", "player 0 ready", "0 of 1 on map 2, rules falsefalsefalse"));
    join();
    EXPECT_THAT(games.joiner([] { return page().heard; }), Contains("joiner"));
    // Map 2 was set on the host's device only, so the joiner can know it only from the host.
    EXPECT_EQ(games.joiner([] { return page().heard.back(); }), "1 of 2 on map 2, rules falsefalsefalse");
    games.both([] {
        EXPECT_EQ(page().players[1].playerName, "Anna");
        EXPECT_EQ(page().players[1].weaponIndex, 8);
        EXPECT_EQ(page().players[0].skinIndex, 6) << "everybody's first colour";
        EXPECT_EQ(page().players[1].skinIndex, 4) << "so whoever comes later takes another one";
    });
    EXPECT_EQ(games.host([] { return room().tolVarenNetworkDiscovery->tolVarenCurPlayerCount; }), 2);
}

TEST_F(NetworkDuelRoomManagerTest, WhoIsNotLetInStaysOutsideAndHearsWhy) {
    // Needs a joinFailed that has been noted already: last gives null without one, and this does
    // not check for it.
    const auto lost = [this] {
        return games.joiner([] { return the<Unanswered>().last("joinFailed")->details.front().asWhole(); });
    };
    games.joiner([] {
        room().joinFailed.add(
            &room(), [](Lost why) { the<Unanswered>().note("joinFailed", {static_cast<int>(why)}); });
    });
    // The attempt itself begins well, as join asserts. The refusal comes later through joinFailed,
    // within the frames that join lets pass.
    join();
    EXPECT_EQ(lost(), static_cast<int>(Lost::connection)) << "there is no room yet";
    open("Toast 7");
    EXPECT_EQ(games.host([] { return room().tolVarenNetworkDiscovery->tolVarenServerPassword; }), "locked")
        << "nobody can try out words on what he hears";
    for (const char* wrong : {"", "toast 7"}) {
        join(wrong);
        EXPECT_EQ(lost(), static_cast<int>(Lost::wrongPassword));
    }
    // The password is right this time, so the version is the one thing left that can keep him out.
    games.joiner([] { room().version = 900; });
    join("Toast 7");
    EXPECT_EQ(lost(), static_cast<int>(Lost::otherVersion));
    EXPECT_THAT(games.joiner(heard), IsEmpty());
    EXPECT_EQ(games.host(players), 1u);

    // The capture is worked out before the joiner's code runs: the host's version is fetched first
    // and then carried over to the other device.
    games.joiner([ofHost = games.host([] { return room().version; })] { room().version = ofHost; });
    join("Toast 7");
    EXPECT_EQ(games.host(players), 2u);

    // A third device is not part of games. It needs its own transport on the same line, its own
    // call of enter and, below, its own steps.
    GameThread third({.assets = folder});
    third.run([this] {
        the<Network>().makeTransport = [this] { return games.line.end(); };
        enter();
        room().joinFailed.add(&room(), [](Lost why) { EXPECT_EQ(why, Lost::full); });
        ASSERT_TRUE(room().JoinPlayerRoom(*Uri::parse("simulated://host:7777"), "Toast 7"));
    });
    // games.frames moves the first two devices only, so the third is stepped in turn with them,
    // six times as in join.
    for (int i = 0; i < 6; ++i) {
        games.frames(1);
        third.run([] { App::current().step(); });
    }
    EXPECT_FALSE(games.host([] { return players() != 2; }));
    third.run([] { EXPECT_FALSE(the<Network>().clientActive()); });
}

TEST_F(NetworkDuelRoomManagerTest, AMatchNeedsTwoWhoAreReadyAndPlaysRoundAfterRound) {
    open();
    join();
    // The joiner has not said that he is ready, so the host gets a notice instead of a match.
    games.host([] {
        room().StartGame();
        EXPECT_TRUE(notices("Wifi/Tips/Unready"));
    });
    startMatch();
    games.both([] {
        EXPECT_EQ(scene(), "NetworkDuel");
        EXPECT_TRUE(room().isGaming());
    });
    // NotedMatch writes "first", the index of each fighter and a space, so fighters 0 and 1 give
    // "first01 ".
    EXPECT_EQ(games.host([] { return match().heard; }), "first01 ");
    EXPECT_EQ(games.joiner([] { return match().heard; }), "") << "the host tells him";

    // Gathers what was drawn for a round into one array, so that a single comparison covers both
    // devices. Weapon and map must not be 0 on either of them.
    const auto picks = [] {
        const Duel::NetworkDuelData round = record();
        EXPECT_NE(round.player1DuelWeaponID, 0);
        EXPECT_NE(round.duelMapId, 0);
        return std::array{round.player1DuelWeaponID,         round.player2DuelWeaponID,
                          round.player1DuelSuit.avatarIndex, round.player2DuelSuit.dressIndex,
                          round.player2DuelSuit.skinIndex,   round.duelMapId};
    };
    EXPECT_EQ(games.host(picks), games.joiner(picks));
    // Both devices reset for the next round. The host's notes add up, so "next " stands behind the
    // first round's text.
    games.both([] { room().ResetScene(); });
    games.frames(5);
    EXPECT_EQ(games.host([] { return match().heard; }), "first01 next ");
    EXPECT_EQ(games.host(picks), games.joiner(picks));
}

TEST_F(NetworkDuelRoomManagerTest, TheHostLeadsBothBackAndTheyCanPlayAgain) {
    games.joiner([] { UserDataManager::GetInstance().settingSaveData->name.clear(); });
    open();
    join();
    // Nobody opens or joins again within the loop: the second match starts from the room to which
    // the first one led back.
    for (int i = 0; i < 2; ++i) {
        startMatch();
        games.both([] { EXPECT_EQ(scene(), "NetworkDuel"); });
        // Only the host asks to go back. The joiner has to follow within the frames below.
        games.host([] { room().OnRoomBackHome(); });
        games.frames(12);
        games.both([] {
            EXPECT_EQ(scene(), "Main");
            EXPECT_FALSE(room().isGaming());
            EXPECT_EQ(page().players[1].skinIndex, 4);
            EXPECT_NE(page().players[1].playerName, "") << "who has no name gets one each time";
        });
        EXPECT_THAT(games.host(heard), Not(Contains("all ready"))) << "the joiner has to say so again";
    }
}

// Whenever the joiner goes, by himself or with his device, the host ends up in his room and can play with the
// next one.
TEST_F(NetworkDuelRoomManagerTest, TheHostIsBackInHisRoomWheneverTheJoinerGoes) {
    // One room serves for the whole loop. Each pass joins it anew, which works only if the pass
    // before left it with a free place.
    open();
    // Frames between the start of the match and the joiner's departure, so that he goes at
    // different stages of the change of scenes. With -1 he goes before any match is started.
    for (const int framesOfTheMatch : {-1, 0, 1, 2, 3, 4, 6, 12}) {
        join();
        ASSERT_EQ(games.host(players), 2u) << framesOfTheMatch;
        if (framesOfTheMatch >= 0) {
            // These are the steps of startMatch, written out because that one lets 12 frames pass
            // after StartGame, while here the number varies.
            games.joiner([] { self().setReady(true); });
            games.frames(3);
            games.host([] { room().StartGame(); });
            games.frames(framesOfTheMatch);
        }
        games.joiner([] { room().OnRoomBackHome(); });
        games.frames(20);
        games.host([=] {
            EXPECT_EQ(scene(), "Main") << framesOfTheMatch;
            EXPECT_EQ(players(), 1u);
            EXPECT_EQ(room().tolVarenNetworkDiscovery->tolVarenCurPlayerCount, 1);
        });
        games.joiner([=] {
            EXPECT_EQ(scene(), "Main") << framesOfTheMatch;
            // The same call as in enter, made again after he has left, so that the next pass can
            // join.
            NetworkDuelRoomManager::ActiveNewrokComponent();
        });
    }
    EXPECT_THAT(games.hostThread().log, IsEmpty());
    EXPECT_THAT(games.joinerThread().log, IsEmpty());
}

// The key of the last tip about a lost connection on this device. Without a tip it gives a plain
// phrase, so that a failed comparison can be read.
std::string whyAlone() {
    const Unanswered::Call* told = the<Unanswered>().last("ShowNetworkLoseTip");
    return told ? told->details.front().asText() : "nobody is told";
}

TEST_F(NetworkDuelRoomManagerTest, WhoIsAloneInAMatchIsToldWhy) {
    open();
    join();
    startMatch();
    games.joiner([] { room().OnRoomBackHome(); });
    games.frames(20);
    EXPECT_EQ(games.host(whyAlone), "Wifi/Tips/Left");
    EXPECT_EQ(games.host(scene), "Main");

    // The host's room is still open, so the joiner enters it without another open.
    games.joiner([] { NetworkDuelRoomManager::ActiveNewrokComponent(); });
    join();
    startMatch();
    // With the line cut, neither side can tell the other that it goes. Both have to notice the
    // silence, hence the many frames, and both hear "Lost" rather than "Left".
    games.line.cut();
    games.frames(600);
    EXPECT_EQ(games.host(whyAlone), "Wifi/Tips/Lost");
    EXPECT_EQ(games.joiner(whyAlone), "Wifi/Tips/Lost");
}

TEST_F(NetworkDuelRoomManagerTest, TheJoinerIsToldWhenTheHostIsGone) {
    // The second pass opens a new room after the first was stopped, and this time the host goes in
    // the middle of a match.
    for (const bool inMatch : {false, true}) {
        open();
        join();
        if (inMatch) startMatch();
        games.host([] { room().stopHost(); });
        games.frames(5);
        games.joiner([] {
            EXPECT_EQ(the<Unanswered>().count("ShowNetworkLoseTip"), 1u);
            EXPECT_EQ(whyAlone(), "Wifi/Tips/Left");
            // Calls add up, so they are cleared for the next pass to count its one tip from zero
            // again.
            the<Unanswered>().calls.clear();
            EXPECT_FALSE(the<Network>().clientActive());
            EXPECT_FALSE(room().object().isShown());
        });
        games.both([] { NetworkDuelRoomManager::ActiveNewrokComponent(); });
    }
}

TEST_F(NetworkDuelRoomManagerTest, APauseStopsBothAndEndsWithTheMatch) {
    const auto stands = [] { return the<Clock>().stopped(); };
    open();
    join();
    games.joiner([] { self().command(&NetworkDuelRoomPlayer::CmdPauseGame); });
    games.frames(4);
    EXPECT_FALSE(games.host(stands)) << "nobody stops somebody's home page";

    startMatch();
    // The joiner begins the break on his own device, and after a few frames the host's clock
    // stands too.
    games.joiner([] { the<Standstill>().begin(match()); });
    games.frames(4);
    EXPECT_TRUE(games.host(stands) && games.joiner(stands));
    EXPECT_TRUE(games.host([] { return match().isMasked; }));
    EXPECT_FALSE(games.joiner([] { return match().isMasked; })) << "who paused has the pause page";
    // The host ends a break that the joiner began, and the clocks run again on both devices.
    games.host([] { room().clock.askFor(false); });
    games.frames(4);
    EXPECT_FALSE(games.host(stands) || games.joiner(stands) || games.host([] { return match().isMasked; }));

    games.host([] { the<Standstill>().begin(match()); });
    games.frames(4);
    games.joiner([] { room().OnRoomBackHome(); });
    // No frame has passed since he left: his own clock must run at once. The host's may take the
    // frames below.
    EXPECT_FALSE(games.joiner(stands));
    games.frames(4);
    EXPECT_FALSE(games.host(stands));
}

// He is ready and asks himself whether to leave when the host starts. The question goes with its page.
TEST_F(NetworkDuelRoomManagerTest, AQuestionThatTheMatchCutsShortStopsNobodysClock) {
    open();
    join();
    // The standstill begins for the page, which belongs to the scene Main, and not for a match.
    games.joiner([] { the<Standstill>().begin(page()); });
    games.frames(2);
    startMatch();
    games.frames(10);
    games.both([] { EXPECT_FALSE(the<Clock>().stopped()); });
}

TEST_F(NetworkDuelRoomManagerTest, WhoStillLoadsHearsOfTheBreakWhenHeIsThere) {
    const auto stands = [] { return the<Clock>().stopped(); };
    open();
    join();
    games.joiner([] { self().setReady(true); });
    games.frames(4);
    // The delay comes after the readiness has arrived. From here on the host is ahead: he is in
    // the match and stops it while the joiner is still in Main.
    games.line.set({.delay = 0.5});
    games.host([] { room().StartGame(); });
    games.frames(5);
    games.host([] { the<Standstill>().begin(match()); });
    games.frames(5);
    EXPECT_TRUE(games.host(stands));
    EXPECT_EQ(games.joiner(scene), "Main");
    // Asserted, because the joiner has no match to look at before this scene is there.
    ASSERT_TRUE(games.until(games.joinerThread(), [] { return scene() == "NetworkDuel"; }));
    EXPECT_TRUE(games.until(games.joinerThread(), stands, 100));
    EXPECT_TRUE(games.joiner([] { return match().isMasked; })) << "he sees why nothing moves";
    games.host([] { the<Standstill>().end(match()); });
    // The line is still slow, so the end of the break needs far more frames than the four of the
    // test before.
    games.frames(60);
    EXPECT_FALSE(games.host(stands) || games.joiner(stands));
}

TEST_F(NetworkDuelRoomManagerTest, OnlyOneRoomCanBeOpenedAtATime) {
    open();
    games.host([] { EXPECT_FALSE(room().CreatePlayerRoom("Cellar", "")); });
    // The refused attempt must not touch what is announced of the first room.
    EXPECT_EQ(games.host([] { return room().tolVarenNetworkDiscovery->tolVarenRoomName; }), "Kitchen");
}

TEST_F(NetworkDuelRoomManagerTest, ARoomThatNobodyCouldFindIsNotOpened) {
    // Another socket takes the discovery's UDP port before the room is opened. The address left at
    // zero means every local interface, and the port has to be in network byte order.
    const int other = socket(AF_INET, SOCK_DGRAM, 0);
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_port = htons(static_cast<uint16_t>(TolvarenNetworkDiscovery::otherPort.value()));
    ASSERT_EQ(bind(other, reinterpret_cast<sockaddr*>(&here), sizeof here), 0);
    games.host([] {
        EXPECT_FALSE(room().CreatePlayerRoom("Cellar", ""));
        // A failed attempt must not leave half a room behind as the current one.
        EXPECT_FALSE(RoomManager::current());
    });
    // This frees the port. That open now succeeds shows that the failure above does not stand in
    // the way of a later room.
    close(other);
    open();
}

}  // namespace
