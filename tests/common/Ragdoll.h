#pragma once
#include "common/Scenery.h"

#include <vector>

// Twelve bodies on eleven limited hinges: two units tall, 12.6 kg, 1 unit from hip to neck.
struct Ragdoll {
    explicit Ragdoll(Vec2 feet) : root(Object::make("ragdoll")) {
        root.hide();
        root.setPosition(feet);
        const auto part = [&](const char* name, Vec2 at, Vec2 size, float mass) {
            Object& o = Object::make(name, &root);
            o.setLocalPosition(at);
            o.setLayer(8);
            Body& b = o.add<Body>();
            setFields(b, Value::Record{{"mass", mass}, {"angularDrag", 0.5f}});
            setFields(o.add<BoxCollider>(),
                      Value::Record{{"size", Value::List{size.x, size.y}}, {"cut", 0.55f}});
            parts.push_back(&b);
            return &b;
        };
        const auto hinge = [&](Body* own, Body* other, Vec2 at, float min, float max) {
            auto& h = own->object().add<HingeJoint>();
            const Vec2 here = at - Vec2(own->object().localPosition()),
                       there = at - Vec2(other->object().localPosition());
            setFields(h, Value::Record{{"anchor", Value::List{here.x, here.y}},
                                       {"connectedAnchor", Value::List{there.x, there.y}},
                                       {"limits", Value::Record{{"min", min}, {"max", max}}},
                                       {"useLimits", true}});
            h.setConnectedBody(other);
            hinges.push_back(&h);
        };
        torso = part("torso", {0, 1.1f}, {0.3f, 0.4f}, 3);
        chest = part("chest", {0, 1.45f}, {0.3f, 0.4f}, 2);
        head = part("head", {0, 1.83f}, {0.3f, 0.34f}, 0.6f);
        hinge(chest, torso, {0, 1.28f}, -30, 30);
        hinge(head, chest, {0, 1.65f}, -35, 35);
        for (const float side : {-1.0f, 1.0f}) {
            Body* thigh = part("thigh", {side * 0.08f, 0.72f}, {0.16f, 0.45f}, 1.2f);
            Body* shin = part("shin", {side * 0.08f, 0.28f}, {0.14f, 0.5f}, 1);
            Body* arm = part("arm", {side * 0.2f, 1.42f}, {0.12f, 0.4f}, 0.4f);
            Body* hand = part("hand", {side * 0.2f, 1.06f}, {0.11f, 0.4f}, 0.4f);
            hinge(thigh, torso, {side * 0.08f, 0.92f}, -50, 50);
            hinge(shin, thigh, {side * 0.08f, 0.5f}, -90, 90);
            hinge(arm, chest, {side * 0.2f, 1.6f}, -150, 150);
            hinge(hand, arm, {side * 0.2f, 1.24f}, -130, 130);
            hands.push_back(hand);
        }
        steering = part("steering", {-0.2f, 0.9f}, {0.1f, 0.1f}, 1);
        hinge(steering, hands[0], {-0.2f, 0.9f}, -180, 180);
        root.show();
    }
    float widestGap() const {
        float widest = 0;
        for (const HingeJoint* h : hinges) widest = std::max(widest, h->gap());
        return widest;
    }

    Object& root;
    std::vector<Body*> parts, hands;
    std::vector<HingeJoint*> hinges;
    Body *torso, *chest, *head, *steering;
};
