#include "common/TestApp.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Sprite.h"

#include <gtest/gtest.h>

namespace {

std::vector<std::string> heard;

// Writes down each callback with its object's name.
class Witness : public Component {
public:
    void describe(Fields& f) override {
        f("friend", _friend)("number", _number)("child", _child);
        f.operation("Say", &Witness::say);
    }
    void created() override { hear("created"); }
    void enabled() override { hear("enabled"); }
    void disabled() override { hear("disabled"); }
    void firstRun() override { hear("firstRun"); }
    void step() override {
        hear("step");
        if (failing) throw std::runtime_error("on purpose");
    }
    void destroyed() override { hear("destroyed"); }
    void say(int number, const std::string& text) { hear(text + std::to_string(number)); }

    Ref<Witness> _friend;
    Ref<Object> _child;
    int _number = 0;
    bool failing = false;

private:
    void hear(const std::string& what) { heard.push_back(object().name() + " " + what); }
};
const Registered<Witness> registered("Witness");

class Shower : public Component {
public:
    void step() override { shown->show(); }
    Ref<Object> shown;
};
const Registered<Shower> shower("Shower");

using Heard = std::vector<std::string>;

struct ObjectTest : testing::Test {
    ObjectTest() { heard.clear(); }
    Heard take() { return std::exchange(heard, {}); }
    TestApp app;
};

TEST_F(ObjectTest, CallbacksRunInTheirOrder) {
    Object& a = Object::make("a");
    a.hide();
    a.add<Witness>();
    Object& b = Object::make("b", &a);
    b.add<Witness>();
    EXPECT_EQ(take(), Heard());
    a.show();
    EXPECT_EQ(take(), (Heard{"a created", "b created", "a enabled", "b enabled"}));
    app.steps(2);
    EXPECT_EQ(take(), (Heard{"a firstRun", "b firstRun", "a step", "b step", "a step", "b step"}));
    a.show();
    EXPECT_EQ(take(), Heard()) << "showing what is shown does nothing";
    a.hide();
    a.show();
    EXPECT_EQ(take(), (Heard{"a disabled", "b disabled", "a enabled", "b enabled"}));
}

TEST_F(ObjectTest, DestroyedStaysUsableUntilTheStepAndThenReadsAsNothing) {
    Object& a = Object::make("a");
    Ref<Witness> witness = &a.add<Witness>();
    const Ref<Object> ref = &a;
    take();
    a.destroy();
    EXPECT_TRUE(witness);
    EXPECT_EQ(the<World>().find("a"), nullptr);
    EXPECT_EQ(take(), Heard());
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"a disabled", "a destroyed"}));
    EXPECT_FALSE(witness);
    EXPECT_FALSE(ref);
    EXPECT_THROW(witness->say(1, ""), NothingThere);
}

TEST_F(ObjectTest, WhatLeavesADyingParentInTimeLivesOn) {
    Object& weapon = Object::make("weapon");
    Object& spark = Object::make("spark", &weapon);
    spark.add<Witness>();
    Object& handle = Object::make("handle", &weapon);
    const Ref<Object> saved = &spark, doomed = &handle;
    weapon.destroy();
    handle.destroy();
    handle.setParent(nullptr);
    spark.setParent(nullptr);
    app.steps(1);
    take();
    EXPECT_FALSE(doomed);
    ASSERT_TRUE(saved);
    EXPECT_EQ(the<World>().find("spark"), saved);
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"spark step"}));
}

TEST_F(ObjectTest, AFailingCallbackIsNamedAndTheOthersGoOn) {
    Object::make("a").add<Witness>().failing = true;
    Object::make("b").add<Witness>();
    app.steps(1);
    EXPECT_TRUE(app.logged("step of Witness on \"a\" failed: on purpose"));
    EXPECT_EQ(heard.back(), "b step");
}

TEST_F(ObjectTest, WhatIsShownDuringAStepTakesItsFirstStepInTheNext) {
    Object& early = Object::make("early");
    early.add<Witness>();
    Object& late = Object::make("late");
    late.hide();
    late.add<Witness>();
    Object::make("shower").add<Shower>().shown = &late;
    take();
    app.steps(1);
    EXPECT_EQ(take(),
              (Heard{"early firstRun", "early step", "late created", "late enabled", "late firstRun"}));
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"early step", "late step"}));
}

TEST_F(ObjectTest, CopiesPointIntoThemselvesAndKeepRunTimeValues) {
    Object& a = Object::make("a");
    Object& b = Object::make("b", &a);
    Object& outside = Object::make("outside");
    Witness& one = a.add<Witness>();
    one._friend = &b.add<Witness>();
    one._child = &outside;
    one._number = 7;
    b.setLocalPosition({1, 2, 3});
    Object* copy = instantiate(&a, Vec3(10, 0, 0));
    Witness* other = copy->get<Witness>();
    EXPECT_EQ(other->_friend.get(), copy->child(0)->get<Witness>());
    EXPECT_EQ(other->_child.get(), &outside);
    EXPECT_EQ(other->_number, 7);
    EXPECT_EQ(copy->child(0)->position(), Vec3(11, 2, 3));
}

TEST_F(ObjectTest, OperationsAreCalledByNameWithTheArgumentsThatAreThere) {
    Witness& w = Object::make("a").add<Witness>();
    take();
    const Value arguments[] = {3, "hop"};
    EXPECT_TRUE(w.call("Say", arguments));
    EXPECT_TRUE(w.call("Say"));
    EXPECT_FALSE(w.call("Shout"));
    EXPECT_EQ(take(), (Heard{"a hop3", "a 0"}));
}

TEST_F(ObjectTest, DelayedCallsOutliveHidingButNotTheOwner) {
    Witness& w = Object::make("a").add<Witness>();
    w.callLater("Say", 0);
    w.callEvery("Say", 0.04f, 0.04f);
    w.object().hide();
    take();
    app.steps(1);
    EXPECT_EQ(take(), (Heard{"a 0"})) << "a call without delay runs in the next frame";
    app.steps(4);
    EXPECT_EQ(take(), (Heard{"a 0", "a 0"}));
    w.object().destroy();
    app.steps(4);
    EXPECT_EQ(take(), (Heard{"a destroyed"}));
}

TEST_F(ObjectTest, PlacesFollowTheParent) {
    Object& a = Object::make("a");
    Object& b = Object::make("b", &a);
    b.setLocalPosition({1, 0, 0});
    a.setDegrees(90);
    EXPECT_NEAR(b.position().y, 1, 1e-6);
    a.setLocalRotation(Rotation::euler({0, 180, 0}));
    EXPECT_NEAR(b.position().x, -1, 1e-6);
    EXPECT_LT(b.affine().area(), 0) << "a half turn mirrors";
    b.setPosition(Vec3(5, 5, 2));
    EXPECT_NEAR(distance(b.position(), Vec3(5, 5, 2)), 0, 1e-5);
    b.setParent(nullptr);
    EXPECT_NEAR(distance(b.position(), Vec3(5, 5, 2)), 0, 1e-5);
    b.setParent(&a, Object::Keep::local);
    EXPECT_NEAR(b.position().x, -5, 1e-5);
    a.pointRight({-1, 0});
    EXPECT_NEAR(a.degrees(), 180, 1e-3);
}

TEST_F(ObjectTest, BelowSomethingMirroredItTurnsAsItIsSeen) {
    Object& mirrored = Object::make("mirrored");
    mirrored.setDegrees(50);
    mirrored.setLocalScale({1, -1, 1});
    Object& part = Object::make("part", &mirrored);
    part.setLocalRotation(Rotation::aboutZ(20));
    EXPECT_NEAR(part.degrees(), 30, 1e-3);
    part.setDegrees(80);
    EXPECT_NEAR(part.affine().right.degrees(), 80, 1e-3);
    const Vec2 up = part.affine().up;
    part.setParent(nullptr);
    EXPECT_NEAR(part.affine().right.degrees(), 80, 1e-3);
    EXPECT_NEAR(distance(part.affine().up, up), 0, 1e-5) << "it looks as before";
}

TEST(TemplateTest, FilesBuildOnEachOtherAndMistakesAreNamedWithTheirPlace) {
    heard.clear();
    TestApp app({{"Prefabs/Base.json", R"({
        "name": "Base", "tag": "arme",
        "components": {"Witness": {"number": 1, "friend": "arm/hand"}},
        "children": [{"name": "arm", "children": [{"name": "hand", "components": {"Witness": {}}}]}]
    })"},
                 {"Prefabs/Special.json", R"({
        "from": "Prefabs/Base",
        "components": {"Witness": {"number": 2, "child": "template:Prefabs/Base"}},
        "children": [{"name": "arm", "position": [1, 2]}, {"name": "more", "from": "Prefabs/Base"}]
    })"},
                 {"Prefabs/Wrong.json", R"({
        "components": {
            "Witness": {"number": "many", "colour": 1, "friend": "nobody"},
            "Witnes": {}
        },
        "layer": "cellar"
    })"}});
    const Object* special = resources().prefab("Prefabs/Special");
    ASSERT_TRUE(special);
    EXPECT_EQ(app.log, Heard());
    EXPECT_EQ(heard, Heard()) << "templates run no callbacks";
    const Object* made = instantiate(special);
    EXPECT_EQ(made->tag(), "arme");
    EXPECT_EQ(made->get<Witness>()->_number, 2);
    EXPECT_EQ(made->get<Witness>()->_friend.get(), made->find("arm/hand")->get<Witness>());
    EXPECT_EQ(made->get<Witness>()->_child.get(), resources().prefab("Prefabs/Base"));
    EXPECT_EQ(made->find("arm")->localPosition(), Vec3(1, 2, 0));
    EXPECT_EQ(made->find("more")->get<Witness>()->_friend.get(), made->find("more/arm/hand")->get<Witness>());

    EXPECT_EQ(resources().prefab("Prefabs/Nothing"), nullptr);
    EXPECT_EQ(app.log, Heard());
    EXPECT_TRUE(resources().prefab("Prefabs/Wrong"));
    EXPECT_TRUE(app.logged("Wrong.json:3: a whole number belongs here, not a text"));
    EXPECT_TRUE(app.logged("Wrong.json:3: there is no field \"colour\" here, only: friend, number, child"));
    EXPECT_TRUE(app.logged("Wrong.json:3: there is no object \"nobody\""));
    EXPECT_TRUE(app.logged("Wrong.json:4: there is no component \"Witnes\""));
    EXPECT_TRUE(app.logged("Wrong.json:6: there is no layer \"cellar\""));
}

TEST(TemplateTest, WhatIsMissingIsSeenAsAStandIn) {
    TestApp app(
        {{"Prefabs/Derived.json", R"({"from": "Prefabs/Lost", "tag": "arme"})"},
         {"Prefabs/Naming.json", R"({"components": {"Witness": {"child": "template:Prefabs/Lost"}}})"},
         {"Prefabs/Broken.json", R"({"tag": )"},
         {"Prefabs/Blank.json", R"({"components": {"Sprite": {"picture": "Pictures/lost"}}})"}});
    const auto seen = [](const Object* object) {
        const Sprite* sprite = object ? object->getBelow<Sprite>() : nullptr;
        return sprite && sprite->picture == Picture::standIn();
    };
    const Object* derived = instantiate(resources().prefab("Prefabs/Derived"));
    EXPECT_TRUE(seen(derived));
    EXPECT_EQ(derived->tag(), "arme");
    EXPECT_TRUE(seen(instantiate(resources().prefab("Prefabs/Naming"))->get<Witness>()->_child));
    EXPECT_TRUE(seen(instantiate(resources().prefab("Prefabs/Broken"))));
    EXPECT_TRUE(seen(instantiate(resources().prefab("Prefabs/Blank"))));
    EXPECT_EQ(app.log.size(), 4u);
    EXPECT_EQ(resources().prefab("Prefabs/Lost"), nullptr) << "game code that asks for it gets nothing";
}

}  // namespace
