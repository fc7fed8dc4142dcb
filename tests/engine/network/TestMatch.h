#pragma once
#include "common/TestApp.h"
#include "common/network/TwoGames.h"

#include "engine/assets/Resources.h"
#include "engine/network/RoomManager.h"
#include "engine/network/Streamed.h"
#include "engine/time/Calls.h"

#include <gmock/gmock.h>

// Writes down what it hears, on each device into a list of its own.
class TestManager : public RoomManager {
public:
    static TestManager& get() { return *the<World>().find("manager")->get<TestManager>(); }
    void hear(const std::string& what) { heard.push_back(what); }

    void serverStarted() override { hear("server started"); }
    void serverStopped() override { hear("server stopped"); }
    void clientStarted() override { hear("client started"); }
    void clientStopped() override { hear("client stopped"); }
    void clientLost(Lost why) override {
        lost = why;
        hear(the<Network>().clientActive() ? "lost" : "not let in");
    }
    void connectionClosed(Connection&) override {
        hear("closed, players: " + std::to_string(roomSlots().size()));
    }
    void roomPlayerEntered(RoomPlayer& p) override { hear("enters " + std::to_string(p.index)); }
    void roomPlayerLeft(RoomPlayer& p) override { hear("leaves " + std::to_string(p.index)); }
    void playersReady(bool all) override { hear(all ? "ready" : "not ready"); }
    void clientFinishedScene() override { hear("client finished " + the<World>().scene()); }
    void playerMade(RoomPlayer& player, Object& made) override;
    void loadScene(const std::string& scene) override {
        if (loadingTime == 0) return RoomManager::loadScene(scene);
        after(loadingTime, this, [this, scene] { RoomManager::loadScene(scene); });
    }
    std::string challenge() override { return password.empty() ? "" : "who?"; }
    std::string answerTo(const std::string& question) override { return question + password; }
    bool admits(const std::string& question, const std::string& answer) override {
        return password.empty() || answer == question + password;
    }

    void usePort(int other) { port = other; }
    void usePlaces(int places) { maxConnections = places; }

    std::vector<std::string> heard;
    std::string password;
    float loadingTime = 0;  // seconds
    Lost lost = Lost::connection;
};

struct TestSuit {
    int color = 0;
    std::string name;
    void pack(auto& message) { message(color)(name); }
    bool operator==(const TestSuit&) const = default;
};

enum class TestMood { calm, angry };

// A fighter, a weapon, whatever: everything that can travel.
class TestFighter : public Networked {
public:
    void wire(Wire& w) override {
        w.command("CmdStick", &TestFighter::CmdStick);
        w.call("Say", &TestFighter::Say).call("SayOthers", &TestFighter::Say2, To::notOwner);
        w.call("Wear", &TestFighter::Wear).call("Meet", &TestFighter::Meet).call("Fail", &TestFighter::Fail);
        w.call("Answer", &TestFighter::Answer).call("Show", &TestFighter::Show);
        w.call("ShowAt", &TestFighter::ShowAt);
        const auto hear = [](Networked& self, std::span<const Value> values) {
            static_cast<TestFighter&>(self).heard.push_back(
                Value(Value::List(values.begin(), values.end())).write());
        };
        w.callByName("RpcByName(System.Int32)", hear).commandByName("CmdByName", hear);
        w.synchronised(playerIndex)(weapon, &TestFighter::weaponChanged)(hp, &TestFighter::hpChanged);
    }
    void networkStarted() override { heard.push_back("started " + std::to_string(playerIndex)); }
    void networkStopped() override { heard.push_back("stopped"); }
    void CmdStick(Vec2 way) { stick = way; }
    void Say(const std::string& text) { heard.push_back(text); }
    void Say2(const std::string& text) { Say(text); }
    void Wear(const TestSuit& suit, TestMood mood, const std::vector<int>& numbers) {
        heard.push_back(suit.name + std::to_string(suit.color) + (mood == TestMood::angry ? "!" : "") +
                        std::to_string(numbers.size()));
    }
    void Meet(const std::vector<Ref<TestFighter>>& others) {
        for (const auto& o : others)
            heard.push_back(o ? "met " + std::to_string(o->playerIndex) : "met nobody");
    }
    void Answer(int left) {
        heard.push_back("answer " + std::to_string(left));
        if (left > 0) call(&TestFighter::Answer, left - 1);
    }
    void Show(bool shown) { object().show(shown); }
    void ShowAt(Vec2 place) {
        object().setPosition(place);
        object().show();
    }
    void Fail() { throw std::runtime_error("on purpose"); }
    void weaponChanged(Object* old, Object* now) {
        heard.push_back((old ? old->name() : "nothing") + " -> " + (now ? now->name() : "nothing"));
    }
    void hpChanged(float old, float now) { heard.push_back(fmt::format("hp {} -> {}", old, now)); }

    Synchronised<int> playerIndex = -1;
    Synchronised<Ref<Object>> weapon;
    Synchronised<float> hp = 1;
    Vec2 stick;
    std::vector<std::string> heard;
};

// A host and a joiner with their fighters in a scene of their own.
class TestMatch {
public:
    TestMatch();
    void host() {
        games.host([] { ASSERT_TRUE(TestManager::get().startHost()); });
    }
    void join() {
        games.joiner(
            [] { ASSERT_TRUE(TestManager::get().startClient(*Uri::parse("simulated://host:7777"))); });
        games.frames(5);
    }
    // Both are in the match and have their fighters.
    void fight();
    static TestFighter& fighter(int index);  // on the device that asks
    std::vector<std::string> heardOnHost(int fighter);
    std::vector<std::string> heardOnJoiner(int fighter);  // since it was asked last

private:
    TestApp _files;

public:
    TwoGames games;
};
