// Whatever the other side sends, a match of the real game goes on. More messages:
//
//     HOSTILE_MESSAGES=1000000 build/check/test-network --gtest_filter='HostileMatch*'
#include "common/asOftenAsAsked.h"
#include "common/fights/Ring.h"
#include "common/network/Mischief.h"
#include "common/network/NetworkFight.h"
#include "engine/object/World.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameEndCtrl.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace {

using Fight = NetworkFight;

struct HostileMatchTest : testing::Test {
    HostileMatchTest() { messages = asOftenAsAsked("HOSTILE_MESSAGES", 10000); }
    Fight::Settings disturbed(size_t device) {
        Fight::Settings settings{.weapons = {48, 78}, .levels = {9, 9}};
        settings.around[device] = [this](std::unique_ptr<Transport> line) {
            auto made = std::make_unique<Mischief>(std::move(line), ++seed);
            mischief = made.get();
            return made;
        };
        return settings;
    }
    // All that a joiner can ask for, so that there is something to begin with.
    static void beBusy(int frame) {
        NetworkDuelRoomPlayer* self = rooms().selfRoomPlayer.get();
        if (!self) return;
        using Player = NetworkDuelRoomPlayer;
        TwoHandController& buttons = TwoHandController::GetInstance();
        switch (frame % 20) {
            case 0: return self->command(&Player::CmdChangeWeaponID, frame % 90);
            case 1: return self->command(&Player::CmdChangeSkinID, frame % 9, frame % 7);
            case 2: return self->command(&Player::CmdChangeColorIndex, frame % 16);
            case 3: return self->command(&Player::CmdPlayerRandomList, {8, 47, frame % 90}, {1, 2});
            case 4: return self->announce();
            case 5: return self->command(&Player::CmdPauseGame);
            case 6: return self->command(&Player::CmdResumeGame);
            case 7: return buttons.TakeJump();
            case 8: return buttons.TakeShield();
            case 9: return buttons.TakeSkill();
            default: break;
        }
        if (the<World>().scene() == "NetworkDuel")
            Fight::stick().pushed = {0.01f * static_cast<float>(frame % 50 - 25), 0.1f};
    }
    // The players go on from each result meanwhile, and from each pause that somebody has made up. A joiner
    // who was led out of the match leaves and comes back, so that it is always a running match that suffers.
    void play(Fight& fight) {
        constexpr int burst = 2000;
        for (int left = messages; left > 0; left -= burst) {
            mischief->begin(std::min(left, burst));
            for (int frame = 0; mischief->left() > 0; ++frame) {
                ASSERT_LT(frame, burst) << "nothing is sent any more";
                fight.games.joiner([frame] { beBusy(frame); });
                fight.games.frames(1);
            }
            goOn(fight);
            fight.games.frames(5);
            if (!fight.games.joiner(isInMatch)) leadIntoMatch(fight);
        }
    }
    static bool isInMatch() {
        if (the<World>().scene() != "NetworkDuel" || !the<Network>().clientActive()) return false;
        const auto& fighters = Fight::players().playerRoots;
        return std::count(fighters.begin(), fighters.end(), nullptr) == 0 && fighters.size() == 2;
    }
    static void leadIntoMatch(Fight& fight) {
        fight.games.joiner([] { rooms().OnRoomBackHome(); });
        fight.games.frames(50);
        fight.join();
        fight.startMatch();
    }
    static void goOn(Fight& fight) {
        fight.games.host([] {
            rooms().clock.askFor(false);
            if (the<World>().scene() == "NetworkDuel" && Fight::match().IsGameEnd)
                GameEndCtrl::of(Fight::players())->RestGame();
        });
    }
    static void expectARound(Fight& fight) {
        ASSERT_TRUE(fight.untilGo());
        const auto score = [] {
            return std::array{Fight::match().GaucheVictory, Fight::match().DroiteVictory};
        };
        const auto before = fight.games.host(score);
        fight.games.host([] { Fight::fighter(1).barre->TakeDamage(2); });
        ASSERT_TRUE(fight.untilBoth([] { return Fight::match().IsGameEnd; }));
        EXPECT_EQ(fight.games.host(score), (std::array{before[0] + 1, before[1]}));
        EXPECT_TRUE(fight.games.joiner([] { return Fight::match().isLeftWin; }));
        ASSERT_TRUE(fight.nextRound());
    }
    static NetworkDuelRoomManager& rooms() { return *NetworkDuelRoomManager::instance(); }

    int messages;
    uint64_t seed = 0;
    Mischief* mischief = nullptr;
};

TEST_F(HostileMatchTest, TheHostPlaysOn) {
    Fight fight(disturbed(0));
    play(fight);
    EXPECT_TRUE(fight.games.host(isInMatch));
    expectARound(fight);
}

// A host can end the match in many ways, but the joiner can always go home and join the next one.
TEST_F(HostileMatchTest, TheJoinerPlaysOn) {
    Fight fight(disturbed(1));
    play(fight);
    leadIntoMatch(fight);
    expectARound(fight);
}

}  // namespace
