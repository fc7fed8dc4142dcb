// Whatever the other side sends, a game goes on. More messages:
//
//     HOSTILE_MESSAGES=1000000 build/check/test-engine --gtest_filter='Mischief*'
#include "engine/network/TestMatch.h"

#include "common/asOftenAsAsked.h"
#include "common/network/Mischief.h"

namespace {

struct MischiefTest : testing::Test, TestMatch {
    MischiefTest() { messages = asOftenAsAsked("HOSTILE_MESSAGES", 20000); }
    void disturb(GameThread& game) {
        game.run([this] {
            the<Network>().makeTransport = [this] {
                auto made = std::make_unique<Mischief>(games.line.end());
                mischief = made.get();
                return made;
            };
        });
    }
    // Real play goes on meanwhile, for the invented to have something to begin with.
    void play() {
        mischief->begin(messages);
        for (int frame = 0; mischief->left() > 0; ++frame) {
            ASSERT_LT(frame, messages) << "nothing is sent any more";
            games.host([=] {
                for (Object* o : the<World>().roots())
                    if (auto* f = o->get<TestFighter>()) {
                        f->heard.clear();
                        f->hp = static_cast<float>(frame);
                        f->call(&TestFighter::Wear, {frame, "duck"}, TestMood::angry, {1, 2, frame});
                        f->call(&TestFighter::Meet, {f, nullptr});
                        o->setPosition(Vec2(static_cast<float>(frame % 50), 0));
                    }
            });
            games.joiner([=] {
                for (Object* o : the<World>().roots())
                    if (auto* f = o->get<TestFighter>()) {
                        f->heard.clear();
                        if (f->isOwnedHere())
                            f->command(&TestFighter::CmdStick, {0.01f * static_cast<float>(frame % 20), 0});
                    }
            });
            games.frames(1);
        }
        games.frames(20);
    }
    // In both directions.
    void expectToHearEachOther() {
        games.host([] { fighter(1).call(&TestFighter::Say, "still here"); });
        games.joiner([] { fighter(1).command(&TestFighter::CmdStick, {0.25f, 0.125f}); });
        games.frames(5);
        EXPECT_THAT(heardOnJoiner(1), testing::Contains("still here"));
        EXPECT_EQ(games.host([] { return fighter(1).stick; }), Vec2(0.25f, 0.125f));
    }
    int messages;
    Mischief* mischief = nullptr;
};

TEST_F(MischiefTest, TheHostGoesOn) {
    disturb(games.hostThread());
    fight();
    play();
    expectToHearEachOther();
}

// A host can end the match in many ways, but a joiner can always follow him into the next one.
TEST_F(MischiefTest, TheJoinerGoesOn) {
    disturb(games.joinerThread());
    fight();
    play();
    for (const char* scene : {"Main", "Match"}) {
        games.host([=] { TestManager::get().serverChangeScene(scene); });
        games.frames(10);
    }
    expectToHearEachOther();
}

}  // namespace
