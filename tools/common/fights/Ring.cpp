#include "common/fights/Ring.h"

#include "engine/physics/Joint.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/Jambe.h"
#include "match/fighter/PlayerDirection.h"
#include "match/round/GameEndCtrl.h"
#include "match/round/readyFighters.h"
#include "match/state/GameManager.h"

namespace {

const Registered<ToolStick> registered("ToolStick");

std::vector<Body*> bodiesOf(const PlayerRoot& fighter) {
    return fighter.object().allBelow<Body>();
}

template <class Of> Vec2 weighted(const PlayerRoot& fighter, Of of) {
    Vec2 sum;
    float mass = 0;
    for (const Body* body : bodiesOf(fighter)) {
        sum += of(*body) * body->mass();
        mass += body->mass();
    }
    return sum / mass;
}

}  // namespace

Ring::Ring(const Settings& settings)
    : _settings(settings), _app({.assets = "assets", .store = {}, .seed = settings.seed}) {
    const float half = settings.halfWidth;
    addBox("sol", {0, -1}, {2 * half + 4, 2});
    // He jumps up to 20 high.
    for (const float side : {-1.0f, 1.0f}) addBox("mur", {side * (half + 0.5f), 30}, {1, 64});

    GameManager& match = Object::make("GameManager").add<GameManager>();
    match.duelType = Duel::DuelType::Two;
    match.player1Suit.skinIndex = 6;
    match.player2Suit.skinIndex = 4;
    Object& scene = Object::make("Game MANAGER");
    GamingPlayerManager& fighters = scene.add<GamingPlayerManager>();
    fighters.gameEndCtrl = &scene.add<GameEndCtrl>();
    for (size_t i = 0; i < settings.fighters.size(); ++i) {
        const float x = settings.fighters.size() == 1 ? 0 : settings.apart * (static_cast<float>(i) - 0.5f);
        fighters.playerRoots.push_back(&addFighter(i, x));
    }
    readyFighters(fighters);
    match.IsGameReadying = false;
}

Object& Ring::addBox(const std::string& tag, Vec2 middle, Vec2 size) {
    Object& box = Object::make(tag);
    box.setTag(tag);
    box.setLayer(10);
    box.setPosition(middle);
    BoxCollider& collider = box.add<BoxCollider>();
    collider.setBoxSize(size);
    collider.setSurface({.friction = tag == "sol" ? 0.6f : 0.1f});
    return box;
}

PlayerRoot& Ring::addFighter(size_t index, float x) {
    Object* own = copyAsTemplate(resources().prefab(_settings.fighters[index]));
    own->get<PlayerRoot>()->playerIndex = static_cast<int>(index);
    const Vec2 soles(x, 0.02f);
    PlayerRoot& fighter =
        *instantiate(own, Vec3(soles - own->get<PlayerRoot>()->standing()))->get<PlayerRoot>();
    own->destroy();
    ToolStick& stick = fighter.object().add<ToolStick>();
    fighter.playerDirection->letSteer(stick);
    _fighters.emplace_back(&fighter);
    _sticks.emplace_back(&stick);
    return fighter;
}

void Ring::steps(int count) {
    for (int i = 0; i < count; ++i) _app.step();
}

float restHeightOfHead() {
    return resources().prefab("Prefabs/Fighter")->find("head")->localPosition().y;
}

float heightOfSoles(const PlayerRoot& fighter) {
    const auto low = [](const Ref<Object>& leg) {
        const Collider& collider = *leg->get<Collider>();
        return collider.center().y - collider.size().y / 2;
    };
    return std::min(low(fighter.tranLeftPied), low(fighter.tranRightPied));
}

Vec2 centerOfMass(const PlayerRoot& fighter) {
    return weighted(fighter, [](const Body& body) { return body.position(); });
}

Vec2 velocityOf(const PlayerRoot& fighter) {
    return weighted(fighter, [](const Body& body) { return body.velocity(); });
}

float widestGap(const PlayerRoot& fighter) {
    float widest = 0;
    for (const HingeJoint* hinge : fighter.object().allBelow<HingeJoint>())
        widest = std::max(widest, hinge->gap());
    return widest;
}

bool isStanding(const PlayerRoot& fighter) {
    const float head = fighter.tranHead->position().y / restHeightOfHead();
    return head > 0.85f && head < 1.15f && heightOfSoles(fighter) < 0.08f &&
           velocityOf(fighter).length() < 1.2f;
}

void dropInRandomPose(PlayerRoot& fighter, Random& random) {
    struct Pose {
        Vec2 at;
        float degrees;
    };
    std::map<const Body*, Pose> placed{
        {fighter.corpsDeAutreStick, {{0, 100}, random.range(-180.0f, 180.0f)}}};
    const std::vector<HingeJoint*> hinges = fighter.object().allBelow<HingeJoint>();
    for (size_t round = 0; round < hinges.size(); ++round)
        for (const HingeJoint* hinge : hinges) {
            const auto parent = placed.find(hinge->connectedBody());
            if (parent == placed.end() || placed.contains(hinge->body())) continue;
            const AngleLimits limits = hinge->usesLimits() ? hinge->limits() : AngleLimits{-180, 180};
            const float rest =
                hinge->connectedBody()->rotation() - hinge->body()->rotation() - hinge->angle();
            const float own = parent->second.degrees - random.range(limits.min, limits.max) - rest;
            const Vec2 joint = parent->second.at + hinge->connectedAnchor().rotated(parent->second.degrees);
            placed[hinge->body()] = {joint - hinge->anchor().rotated(own), own};
        }
    for (const auto& [body, pose] : placed) const_cast<Body*>(body)->teleport(pose.at, pose.degrees);
    float lowest = 1000;
    for (const Collider* part : fighter.object().allBelow<Collider>())
        lowest = std::min(lowest, part->center().y - part->size().y / 2);
    for (const auto& [body, pose] : placed)
        const_cast<Body*>(body)->teleport(pose.at + Vec2(0, 0.3f - lowest), pose.degrees);
}
