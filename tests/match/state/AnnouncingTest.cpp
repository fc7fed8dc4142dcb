#include "common/TestApp.h"

#include "match/state/Announcing.h"

#include <gtest/gtest.h>

namespace {

class Lamp : public Announcing {
public:
    void describe(Fields& f) override { f.operation("Shine", &Lamp::Shine).operation("Rest", &Lamp::Rest); }
    void turn(bool on, float strength) {
        announce(&Lamp::Shine, on, strength);
        if (!on) announce(&Lamp::Rest);
    }
    void Shine(bool on, float strength) { brightness = on ? strength : 0; }
    void Rest() { ++rests; }
    void flicker() { announce(&Lamp::Flicker); }
    void Flicker() { brightness = 0.1f; }
    float brightness = 0;
    int rests = 0;
};
const Registered<Lamp> registered("Lamp");

// Keeps what was sent until it is delivered, as the host's own messages are.
struct Wire : Announcing::Link {
    bool decides() const override { return host; }
    bool ownedHere() const override { return true; }
    void send(Announcing& from, const Operation& change, std::vector<Value> arguments) override {
        sent.push_back(
            [&from, &change, arguments] { change.call(static_cast<Component*>(&from), arguments); });
    }
    std::vector<std::function<void()>> sent;
    bool host = true;
};

TEST(AnnouncingTest, ChangesRunAtOnceHereAndOnArrivalInANetworkMatch) {
    TestApp app;
    Lamp& lamp = Object::make("lamp").add<Lamp>();
    lamp.turn(true, 0.5f);
    EXPECT_EQ(lamp.brightness, 0.5f);

    Wire wire;
    lamp.setLink(&wire);
    lamp.turn(false, 1);
    EXPECT_EQ(lamp.brightness, 0.5f) << "the old value stands until the message arrives";
    for (const auto& deliver : wire.sent) deliver();
    EXPECT_EQ(lamp.brightness, 0);
    EXPECT_EQ(lamp.rests, 1);

    wire.sent.clear();
    wire.host = false;
    lamp.turn(true, 1);
    EXPECT_TRUE(wire.sent.empty()) << "only the host decides";
}

TEST(AnnouncingTest, WhatIsNotDescribedFailsOnOneDeviceToo) {
    TestApp app;
    Lamp& lamp = Object::make("lamp").add<Lamp>();
    EXPECT_THROW(lamp.flicker(), std::logic_error);
    EXPECT_EQ(lamp.brightness, 0);
}

}  // namespace
