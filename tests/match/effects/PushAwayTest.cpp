#include "match/effects/PushAway.h"

#include "common/TestApp.h"
#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

#include <gtest/gtest.h>

namespace {

struct Case {
    const char *own, *other;  // layers
    bool pushes;
};
std::ostream& operator<<(std::ostream& out, const Case& it) {
    return out << it.own << " against " << it.other;
}

class PushAwayTest : public TestApp, public testing::TestWithParam<Case> {
protected:
    static Object& place(const char* layer, Vec2 at) {
        Object& thing = Object::make(layer);
        thing.setLayer(the<Layers>().number(layer));
        thing.setPosition(at);
        thing.add<CircleCollider>();
        return thing;
    }
};

TEST_P(PushAwayTest, AWeaponPushesItsFightersEnemiesOnly) {
    Object& wind = place(GetParam().own, {});
    wind.get<Collider>()->setTrigger(true);
    wind.add<PushAway>();
    Body& pushed = place(GetParam().other, {0.3f, 0}).add<Body>();
    pushed.setGravityScale(0);
    steps(5);
    EXPECT_EQ(pushed.velocity().x > 0.5f, GetParam().pushes);
}

INSTANTIATE_TEST_SUITE_P(Layers, PushAwayTest,
                         testing::Values(Case{"arme", "body2", true}, Case{"arme", "arme3", true},
                                         Case{"SolRouge", "body1", true}, Case{"SolRouge", "body2", false},
                                         Case{"arme", "map", false}, Case{"Sol4", "scenery", false},
                                         Case{"map", "body1", true}, Case{"body1", "map", true}));

}  // namespace
