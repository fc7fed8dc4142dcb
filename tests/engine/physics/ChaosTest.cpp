#include "common/Ragdoll.h"
#include "common/TestApp.h"

#include "engine/physics/Effector.h"

#include <gtest/gtest.h>

namespace {

// Does to its neighbours whatever game code may do, at any moment: in steps, in contacts and in the callbacks
// of showing and hiding.
class Chaos : public Component {
public:
    void step() override { act(); }
    void disabled() override { act(); }
    void collisionEnter(const Collision& c) override { act(&c.other.object()); }
    void collisionExit(const Collision& c) override { act(&c.other.object()); }
    void triggerEnter(Collider& other) override { act(&other.object()); }
    void triggerStay(Collider& other) override { act(&other.object()); }
    void triggerExit(Collider& other) override { act(&other.object()); }

    static inline std::vector<Ref<Object>> things;
    static inline int depth = 0, acts = 0;

private:
    Object* any() const {
        Random& random = the<Random>();
        return things[static_cast<size_t>(random.range(0, static_cast<int>(things.size())))];
    }
    void act(Object* at = nullptr);
};
const Registered<Chaos> chaos("Chaos");

void Chaos::act(Object* at) {
    Random& random = the<Random>();
    if (depth > 3 || random.range(0, 12) != 0) return;
    ++depth;
    ++acts;
    if (!at) at = any();
    Object* other = any();
    Body* body = at ? at->get<Body>() : nullptr;
    auto* box = at ? at->get<BoxCollider>() : nullptr;
    auto* joint = at ? at->get<HingeJoint>() : nullptr;
    const Vec2 place(random.range(-8.0f, 8.0f), random.range(0.0f, 8.0f));
    const int what = random.range(0, 41);
    if (at) switch (what) {
            case 0: at->hide(); break;
            case 1: at->show(); break;
            case 2: at->hide(), at->show(); break;
            case 3: at->setPosition(place); break;
            case 4: at->setRotation(random.rotation()); break;
            case 5: at->setLocalScale({random.range(-2.0f, 2.0f), random.range(0.0f, 2.0f), 1}); break;
            case 6: at->setLayerBelow(random.range(8, 13)); break;
            case 7: at->setParent(other && other->isBelow(at) ? nullptr : other); break;
            case 8: at->setParent(nullptr, Object::Keep::local); break;
            case 9: at->destroy(); break;
            case 10: things.push_back(instantiate(at, Vec3(place))); break;
            case 11: at->move({random.range(-0.5f, 0.5f), 0, 0}); break;
            case 12: at->add<CircleCollider>(); break;
            case 13: at->add<HingeJoint>(); break;
            case 14: the<Physics>().ray(place, {1, -1}, 20); break;
            case 15: at->setLocalScale({1, 1, 1}); break;
            case 34:
                at->add<SpringJoint>().setConnectedBody(other ? other->getAbove<Body>() : nullptr);
                break;
            case 35:
                at->add<DistanceJoint>().setConnectedBody(other ? other->getAbove<Body>() : nullptr);
                break;
            case 36: at->add<FixedJoint>().setConnectedBody(other ? other->getAbove<Body>() : nullptr); break;
            case 37:
                at->add<RelativeJoint>().setConnectedBody(other ? other->getAbove<Body>() : nullptr);
                break;
            case 38: at->add<Body>(); break;
            case 39: {
                std::vector<Vec2> points;
                for (int i = random.range(0, 12); i > 0; --i) points.push_back(Vec2(random.inCircle()));
                at->add<PolygonCollider>().setPoints(points);
                break;
            }
            case 40: at->setLocalScale({0, 0, 0}); break;
            default: break;
        }
    if (body) switch (what) {
            case 16: body->setType(static_cast<BodyType>(random.range(0, 3))); break;
            case 17: body->setConstraints(random.range(0, 8)); break;
            case 18: body->moveTo(place); break;
            case 19: body->moveBy({random.range(-20.0f, 20.0f), 0}); break;
            case 20: body->turnBy(300); break;
            case 21: body->teleport(place, 90); break;
            case 22: body->teleportGroup({0, 1}); break;
            case 23: body->setSimulated(!body->simulated()); break;
            case 24: body->addImpulse({5, 5}); break;
            case 25: body->setMass(random.range(0.0f, 5.0f)); break;
            case 26: body->destroy(); break;
            default: break;
        }
    if (box) switch (what) {
            case 27: box->setTrigger(!box->isTrigger()); break;
            case 28: box->setBoxSize({random.range(0.0f, 2.0f), random.range(0.0f, 2.0f)}); break;
            case 29: box->setEnabled(!box->isEnabled()); break;
            case 30: the<Physics>().overlapping(*box); break;
            default: break;
        }
    if (joint) switch (what) {
            case 31: joint->setConnectedBody(other ? other->get<Body>() : nullptr); break;
            case 32: joint->setLimits({random.range(-90.0f, 0.0f), random.range(0.0f, 90.0f)}); break;
            case 33: joint->setBreakForce(100); break;
            default: break;
        }
    --depth;
}

// The library ends the program when misused; the layer must not let that happen, whatever the game does.
TEST(PhysicsChaosTest, NothingThatGameCodeDoesBreaksTheSimulation) {
    for (uint64_t seed = 1; seed <= 30; ++seed) {
        TestApp app(seed);
        Chaos::things.clear();
        Chaos::acts = 0;
        floorAt(0);
        for (int i = 0; i < 25; ++i) {
            const Vec2 at(static_cast<float>(i % 5) * 1.1f - 3, static_cast<float>(i / 5) * 1.1f + 1);
            const char* kinds[] = {
                R"({"Body": {"mass": 1}, "BoxCollider": {"cut": 0.5}, "Chaos": {}})",
                R"({"Body": {"mass": 1}, "BoxCollider": {}, "HingeJoint": {}, "Chaos": {}})",
                R"({"BoxCollider": {"trigger": true}, "Chaos": {}, "AreaEffector": {}})",
                R"({"BoxCollider": {}, "Chaos": {}})",
                R"({"Body": {"type": "kinematic", "swept": true}, "BoxCollider": {}, "Chaos": {}})"};
            Chaos::things.emplace_back(&build("thing", at, kinds[i % 5]));
        }
        for (int i = 0; i < 150; ++i) {
            app.steps(1);
            if (Chaos::things.size() > 60) Chaos::things.resize(40);
            for (const Ref<Object>& o : Chaos::things)
                ASSERT_TRUE(!o || (std::isfinite(o->position().x) && std::isfinite(o->degrees())))
                    << seed << " " << i;
        }
        EXPECT_GT(Chaos::acts, 100);
        for (const std::string& line : app.log)  // joints that contradict each other
            EXPECT_NE(line.find("was torn apart"), line.npos) << seed << " " << line;
    }
}

}  // namespace
