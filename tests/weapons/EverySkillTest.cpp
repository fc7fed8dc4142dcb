// What holds for the skill of every weapon.
#include "engine/assets/TemplateLoader.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/brace.h"
#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/takeButtons.h"
#include "weapons/AllWeapons.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using Names = std::set<std::string>;

constexpr int bat = 8, sparkler = 44, gloves = 61, flour = 62, plunger = 73;
constexpr int longest = 1500;  // steps that no skill takes with its cool-down
constexpr Vec2 atHim{0.25f, 0};

// A fighter as far as weapons may change him.
Names marksOn(const PlayerRoot& fighter) {
    Names marks;
    for (const Ref<Collider>& part : fighter.GetColliderList()) {
        const Object& it = part->object();
        const Body& body = *part->body();
        marks.insert(fmt::format("{}: layer {}, solid {}, frozen {}, size {:.2f}, {:.2f} kg, drag {:.2f}",
                                 it.name(), it.layer(), part->isEnabled(), body.constraints(),
                                 it.localScale().y, body.mass(), body.drag()));
    }
    for (const Equilibre* balance : fighter.object().allBelow<Equilibre>())
        if (!balance->isEnabled()) marks.insert("no balance");
    const PlayerDirection& driver = *fighter.playerDirection;
    marks.insert(fmt::format("speed {}, dizzy {}", driver.GetSpeed(), driver.IsDizzy()));
    marks.insert("led by " + driver.object().get<HingeJoint>()->connectedBody()->object().name());
    return marks;
}

class EverySkillTest : public testing::TestWithParam<int> {
protected:
    EverySkillTest() {
        duel.ring.steps(1);
        bearerBefore = marksOn(bearer);
        foeBefore = marksOn(foe);
        weapon = &duel.give(GetParam());
        weapon->alwaysDraw(GetParam() == cookbook ? 2 : 0);
    }
    bool is(std::initializer_list<int> ids) const { return std::ranges::count(ids, GetParam()) > 0; }
    // The foe outlasts everything.
    void steps(int count) {
        for (int i = 0; i < count; ++i) {
            duel.ring.steps(1);
            lost += 1 - std::exchange(foe.barre->Hp, 1);
            for (const std::string& name : inScene()) seen.insert(name);
        }
    }
    void untilReady() {
        for (int i = 0; i < longest && weapon->isCooling(); ++i) steps(1);
        ASSERT_FALSE(weapon->isCooling());
    }
    void aim() {
        duel.ring.stick().pushed = atHim;
        steps(12);
    }
    void use() {
        aim();
        duel.ring.stick().pushed = {};
        steps(is({flour, gloves}) ? 2 : 1);  // these take a step longer
    }
    void beginSkill() {
        untilReady();
        duel.bringFoe(4);
        use();
        steps(15);
    }
    // What is at work outside of his hand.
    Names inScene() const {
        Names names;
        for (const Object* thing : the<World>().roots()) {
            const bool isItsOwn = weapon && std::ranges::count(weapon->partsElsewhere(), thing) > 0;
            if (thing->isShown() && thing->getBelow<Collider>() &&
                (isItsOwn || thing->get<Game::INewWeaponBullet>()))
                names.insert(thing->name());
        }
        return names;
    }
    // States that the foe was given run out by themselves.
    void expectNoMarks() {
        steps(290);
        duel.bringFoe(duel.place(0) < 0 ? 10 : -10);  // limbs that are inside each other pass
        steps(10);
        EXPECT_EQ(marksOn(bearer), bearerBefore);
        EXPECT_EQ(marksOn(foe), foeBefore);
    }
    float numberOf(const char* field) const {
        const Value components =
            TemplateLoader::merged(Game::NewWeaponManager::templateOf(GetParam()))["components"];
        return static_cast<float>(components[weapon->className()][field].asNumber());
    }

    static constexpr int cookbook = 51;
    WeaponDuel duel;
    PlayerRoot &bearer = duel.ring.fighter(), &foe = duel.ring.fighter(1);
    Ref<Game::NewWeaponBase> weapon;
    Names bearerBefore, foeBefore, seen;
    float lost = 0;
};

TEST_P(EverySkillTest, TheSecondUseDoesWhatTheFirstDid) {
    if (is({sparkler})) GTEST_SKIP() << "it needs sparks";
    std::vector<std::pair<bool, Names>> uses;
    for (int i = 0; i < 2; ++i) {
        untilReady();
        for (PlayerRoot* fighter : {&bearer, &foe}) fighter->ResetLocalPositionAndRotate();
        steps(25);
        duel.bringFoe(4);
        lost = 0;
        seen.clear();
        use();
        ASSERT_TRUE(weapon->isCooling()) << "use " << i + 1;
        constexpr int fish = 42;  // its mother bites after eight seconds
        steps(is({fish}) ? 450 : 350);
        uses.emplace_back(lost > 0.1f, seen);
        if (weapon->isUsingSkill()) use();  // the umbrella stays open until he closes it
        if (uses.front().first) {
            EXPECT_GT(lost, 0) << "use " << i + 1;
        }
    }
    // Take turns; shoots what it has gathered; may shoot once when its beam ends.
    constexpr int cards = 33, waterPistol = 43, rayGun = 78;
    if (is({cards, waterPistol, rayGun})) return;
    EXPECT_EQ(uses[1].second, uses[0].second);
}

TEST_P(EverySkillTest, NothingFiresWhileHeIsDisarmed) {
    untilReady();
    aim();
    bearer.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 5);
    weapon->TakeSkill();
    use();
    EXPECT_FALSE(weapon->isCooling());
    EXPECT_TRUE(bearer.object().find("health/disarmed")->isShown());
    bearer.abnormalState->ExitAbnormalState(AbnormalType::Disarm);
    steps(3);
    EXPECT_FALSE(weapon->isCooling()) << "he let go before he had it back";
}

// Some root him to the spot, and in some he vanishes.
TEST_P(EverySkillTest, WhoIsHeldByItCannotJumpAndWhoIsHiddenKeepsHisShield) {
    constexpr int potLid = 1, duster = 15, telescope = 21, donut = 23, soda = 56, alarmClock = 67,
                  firework = 80;
    const PlayerDirection& driver = *bearer.playerDirection;
    bool wasHeld = false;
    for (const Vec2 way : {Vec2(0, 0.25f), Vec2(0, -0.25f)}) {
        weapon->ResetWeapon();
        untilReady();
        use();
        duel.ring.stick().pushed = way;
        for (int i = 0, held = 0; i < 250; ++i) {
            steps(1);
            const bool isHeld = bearer.hasVanished() || (way.y > 0 && Game::isBraced(bearer));
            held = isHeld ? held + 1 : 0;
            if (held < 2) continue;  // he has steered before his weapon rooted him
            wasHeld = true;
            ASSERT_EQ(driver.charged(), 0) << "after " << i << " steps";
            ASSERT_FALSE(way.y > 0 ? driver.canJump() : driver.canShield()) << "his buttons";
        }
    }
    if (is({potLid, duster, telescope, donut, soda, alarmClock, firework})) {
        EXPECT_TRUE(wasHeld);
    }
}

TEST_P(EverySkillTest, TheButtonFiresItAndTellsWhenItCanBeUsedAgain) {
    if (is({sparkler})) GTEST_SKIP() << "it needs sparks";
    SkillButton& button = takeButtons(duel);
    untilReady();
    use();
    ASSERT_FALSE(weapon->isCooling()) << "the stick only aims";
    button.OnClick();
    ASSERT_TRUE(weapon->isCooling());
    if (numberOf("_stateCD") > 0) {
        EXPECT_TRUE(button.IsActiveState());
        EXPECT_TRUE(button.isCooling());
    } else {
        constexpr int telescope = 21, guitar = 46, toothbrushes = 68, torch = 77, umbrella = 38;
        constexpr int wool = 57, honey = 60;
        if (is({wool, honey, flour})) {  // they fill it from the press on, and never grey it for that
            EXPECT_TRUE(button.IsActiveState());
            EXPECT_TRUE(button.isCooling());
        } else if (!is({torch, umbrella})) {
            EXPECT_EQ(button.IsActiveState(), is({telescope, guitar, toothbrushes}))
                << "grey, unless a second press counts";
        }
        if (is({umbrella})) return;
        if (is({wool})) {  // nine seconds, however soon it hits
            steps(445);
            EXPECT_TRUE(button.isCooling());
            steps(10);
        }
    }
    untilReady();
    steps(2);
    EXPECT_TRUE(button.IsActiveState());
    EXPECT_FALSE(button.isCooling());
    TwoHandController::GetInstance().TakeSkill();
    EXPECT_TRUE(weapon->isCooling()) << "he has stood still since";
}

TEST_P(EverySkillTest, TheButtonWaitsAsLongForWhoWasDisarmed) {
    constexpr int umbrella = 38;
    if (is({sparkler, umbrella})) GTEST_SKIP() << "it needs sparks; it stays open until he closes it";
    const SkillButton& button = takeButtons(duel);
    untilReady();
    use();
    weapon->TakeSkill();
    for (int i = 0; i < longest && weapon->isUsingSkill(); ++i) steps(1);
    bearer.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 3);
    int litInVain = 0;
    for (int i = 0; i < longest && weapon->isCooling(); ++i) {
        steps(1);
        litInVain += !weapon->isDisarmed() && button.IsActiveState() && !button.isCooling();
    }
    EXPECT_LE(litInVain, 2);
}

TEST_P(EverySkillTest, WithoutDamageNoHealthIsLost) {
    constexpr int egg = 30, trolley = 55, wool = 57, flashlight = 58, honey = 60;
    if (is({egg, trolley, wool, flashlight, honey, plunger})) GTEST_SKIP() << "it hurts even then";
    GameManager::Instance()->isNotHurtSetting = true;
    beginSkill();
    steps(350);
    EXPECT_EQ(lost, 0);
}

TEST_P(EverySkillTest, AResetLeavesNothingOfIt) {
    const Names usual = inScene();
    beginSkill();
    weapon->ResetWeapon();
    steps(10);
    EXPECT_FALSE(weapon->isUsingSkill());
    constexpr int juggler = 76;      // never stops
    constexpr int marshmallow = 27;  // its burst fades by itself
    if (!is({juggler, marshmallow})) {
        EXPECT_EQ(inScene(), usual);
    }
    weapon->OnDisarm();  // some shoot by themselves
    expectNoMarks();
}

TEST_P(EverySkillTest, AnotherWeaponLeavesNothingOfIt) {
    beginSkill();
    const std::vector<Ref<Object>> itsOwn = weapon->partsElsewhere();
    weapon = &duel.give(is({bat}) ? plunger : bat);
    expectNoMarks();
    EXPECT_THAT(inScene(), testing::IsEmpty());
    for (const Ref<Object>& part : itsOwn) EXPECT_FALSE(part) << part->name();
}

TEST_P(EverySkillTest, ItRunsOutAfterHeWasDisarmedInItsMiddle) {
    const Names usual = inScene();
    beginSkill();
    bearer.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 1);
    steps(450);
    if (weapon->isUsingSkill()) use();
    untilReady();
    weapon->OnDisarm();
    expectNoMarks();
    EXPECT_THAT(inScene(), testing::IsSubsetOf(usual));
}

// In a team battle the round goes on without him. Only what he has shot or let out runs its course.
TEST_P(EverySkillTest, NothingFightsOnWhenHeHasFallen) {
    for (const int later : {0, 45, 130}) {
        SCOPED_TRACE(later);
        beginSkill();
        steps(later);
        bearer.deadAnimation();
        steps(2);
        const bool hasShot = !duel.sentOut<Game::INewWeaponBullet>().empty();
        for (const Ref<Object>& part : weapon->partsElsewhere())
            EXPECT_FALSE(part->isShown() && part->getBelow<Collider>() &&
                         !part->get<Game::INewWeaponBullet>())
                << part->name();
        lost = 0;
        steps(hasShot ? 450 : 300);
        if (!hasShot) {
            EXPECT_EQ(lost, 0);
        }
        EXPECT_THAT(inScene(), testing::IsEmpty());
        EXPECT_EQ(marksOn(foe), foeBefore);
        bearer.object().show();
        weapon->ResetWeapon();
        for (PlayerRoot* fighter : {&bearer, &foe}) fighter->ResetLocalPositionAndRotate();
    }
}

// From the end of a round to the next one heads are frozen, and skills still fire.
TEST_P(EverySkillTest, ItDoesNotTearHimOffHisFrozenHead) {
    untilReady();
    duel.ring.addBox("mur", {duel.place(0) + 12, 10}, {1, 20});  // for what needs something to hook into
    bearer.headRigibody->setConstraints(Freeze::position);
    float widest = 0;
    for (int uses = 0; uses < 2; ++uses) {
        use();
        for (int step = 0; step < 60; ++step) {
            steps(1);
            widest = std::max(widest, widestGap(bearer));
        }
    }
    EXPECT_LT(widest, 0.3f);
}

INSTANTIATE_TEST_SUITE_P(Weapons, EverySkillTest, testing::ValuesIn(allWeapons()),
                         testing::PrintToStringParamName());

}  // namespace
