/*
 * Checks the order in which the store on the phone is called and how the game treats its answers
 * to login and exit. The fixture installs SDKAndroid over a ScriptedStore, and store and adverts
 * write into one shared list, so the order between them can be compared. The store answers from
 * another thread, and the game takes the answer up in a later frame.
 */
#include "platform/store/SDKAndroid.h"

#include "common/TestApp.h"
#include "common/neighbours/UnansweredAdverts.h"
#include "engine/widgets/Input.h"
#include "neighbours/Neighbours.h"
#include "platform/Phone.h"
#include "platform/store/QuitGameCheck.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <thread>

using testing::ElementsAre;

namespace {

struct ScriptedStore : NvCommplatform {
    explicit ScriptedStore(std::vector<std::string>& heard) : calls(heard) {}
    void init() override { calls.push_back("init"); }
    void onUserAgreed() override { calls.push_back("agreed"); }
    void nvLogin(const OnLoginProcessListener& listener) override {
        calls.push_back("login");
        // Joined before the method returns, because the thread uses the listener by reference.
        std::thread([&] { listener.answer(code, NvAccountInfo{77, "secret", "Ann"}); }).join();
    }
    void nvAppExit(const OnExitListner& listener) override {
        calls.push_back("exit");
        std::thread([&] { listener.answer(code); }).join();
    }
    std::vector<std::string>& calls;
    // Serves both questions: for a login 0 means success and 5 failure, for an exit 0 keeps the
    // game running and 10001 ends it.
    int code = 0;
};

struct StartedAdverts : UnansweredAdverts {
    explicit StartedAdverts(std::vector<std::string>& heard) : calls(heard) {}
    void init() override { calls.push_back("adverts"); }
    std::vector<std::string>& calls;
};

struct SDKAndroidTest : testing::Test {
    TestApp app;
    // Must stand before the store, which is built with a reference to it.
    std::vector<std::string> calls;
    std::shared_ptr<ScriptedStore> store = std::make_shared<ScriptedStore>(calls);

    SDKAndroidTest() {
        the<Phone>().store = store;
        the<Neighbours>().gameCentre = std::make_unique<SDKAndroid>();
        the<Neighbours>().adverts = std::make_unique<StartedAdverts>(calls);
    }
    void pressBack() {
        the<Input>().press("Escape");
        the<Input>().release("Escape");
        // The answer to an exit comes from another thread, so frames must pass before quitting can
        // be checked.
        app.steps(2);
    }
};

TEST_F(SDKAndroidTest, TheStoreIsToldThatThePlayerAgreedBeforeHeIsLoggedIn) {
    for (const int guide : {0, 1}) {
        calls.clear();
        UserDataManager::GetInstance().Guide = guide;
        the<World>().load("Start");
        // Four seconds of game time, enough for the start scene to get through its calls.
        for (int i = 0; i < 20; ++i) app.app->frame(0.2f);
        // Until the guide has been passed, neither login nor adverts may start.
        if (guide == 0) EXPECT_THAT(calls, ElementsAre("init")) << "nobody has asked the player yet";
        else EXPECT_THAT(calls, ElementsAre("init", "agreed", "login", "adverts"));
    }
}

TEST_F(SDKAndroidTest, NothingDependsOnTheLoginAndItsSecretIsNeverLogged) {
    std::vector<std::string> log;
    setLogListener([&](LogLevel, const std::string& text) { log.push_back(text); });
    for (const int code : {0, 5}) {
        store->code = code;
        gameCentre().OnStartLogin();
        app.steps(1);
    }
    // The whole log is compared, so neither the token nor the player's name can slip in beside the
    // id.
    EXPECT_THAT(log, ElementsAre("login succeed: id=77", "login failed"));
}

TEST_F(SDKAndroidTest, TheBackKeyEndsTheGameWhenTheStoreAgrees) {
    Object::make("keys").add<QuitGameCheck>();
    pressBack();
    // A refused exit must not block the key: each press asks the store again.
    pressBack();
    EXPECT_THAT(calls, ElementsAre("exit", "exit"));
    EXPECT_FALSE(app.app->quitting);
    store->code = 10001;
    pressBack();
    EXPECT_TRUE(app.app->quitting);
}

TEST_F(SDKAndroidTest, WithoutAStoreEverybodyMayGo) {
    // The plain base class plays a phone without a store, where the back key must still end the
    // game.
    the<Phone>().store = std::make_shared<NvCommplatform>();
    Object::make("keys").add<QuitGameCheck>();
    pressBack();
    EXPECT_TRUE(app.app->quitting);
}

}  // namespace
