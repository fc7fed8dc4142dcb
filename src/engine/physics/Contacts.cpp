#include "engine/physics/Contacts.h"

#include "engine/App.h"
#include "engine/object/Guarded.h"
#include "engine/object/Layers.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Fixtures.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_contact.h>
#include <span>

namespace engine {

namespace {

constexpr float hardestPush = 200;  // kg units a second, in a substep; hardly a blow needs more

bool takesPart(const Collider& c) {
    return c.counts() && !c.isMarked() && !c.object().isMarked();
}

// The library begins with the push that it found last. On what is caught between two things that don't give
// way it would grow without end, and shoot it away once it slips out. Friction needs no limit of its own: it
// stays below its part of the push.
void limitPush(b2Manifold& touch) {
    for (b2ManifoldPoint& point : std::span(touch.points, touch.pointCount))
        point.normalImpulse = std::min(point.normalImpulse, hardestPush);
}

}  // namespace

Contacts::Contacts() : _layers(the<Layers>()) {}

bool Contacts::meet(const b2Fixture& a, const b2Fixture& b) const {
    return _layers.meet(colliderOf(a).state().layer, colliderOf(b).state().layer);
}

bool Contacts::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    return meet(*a, *b);
}

// ---- what the library reports

void Contacts::BeginContact(b2Contact* contact) {
    b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
    if (colliderOf(*a).state().number > colliderOf(*b).state().number) std::swap(a, b);
    TouchingPair& t = touch(colliderOf(*a), colliderOf(*b));
    ++t.contacts;
    begin(t, vec(b->GetBody()->GetLinearVelocity() - a->GetBody()->GetLinearVelocity()));
    if (t.pointsTime != _time) return;
    b2WorldManifold manifold;
    contact->GetWorldManifold(&manifold);
    for (int i = 0; i < contact->GetManifold()->pointCount; ++i) t.points.push_back(vec(manifold.points[i]));
}

void Contacts::EndContact(b2Contact* contact) {
    TouchingPair* t = find(colliderOf(*contact->GetFixtureA()), colliderOf(*contact->GetFixtureB()));
    if (!t) return;
    --t->contacts;
    changed(*t);
}

void Contacts::PreSolve(b2Contact* contact, const b2Manifold*) {
    const b2Fixture &a = *contact->GetFixtureA(), &b = *contact->GetFixtureB();
    const auto isDynamic = [](const b2Fixture& f) { return f.GetBody()->GetType() == b2_dynamicBody; };
    const bool givesWay =
        (colliderOf(a).isYielding() && isDynamic(b)) || (colliderOf(b).isYielding() && isDynamic(a));
    if (givesWay) contact->SetEnabled(false);
    limitPush(*contact->GetManifold());
}

// ---- the touches

TouchingPair* Contacts::find(Collider& a, Collider& b) const {
    const std::vector<TouchingPair*>&ofA = a.state().touches, &ofB = b.state().touches;
    const bool fewer = ofA.size() <= ofB.size();
    const Collider* partner = fewer ? &b : &a;
    for (TouchingPair* t : fewer ? ofA : ofB)
        if (t->first == partner || t->second == partner) return t;
    return nullptr;
}

TouchingPair& Contacts::touch(Collider& a, Collider& b) {
    if (TouchingPair* known = find(a, b)) return *known;
    if (_free.empty()) _free.push_back(&_all.emplace_back());
    TouchingPair& t = *_free.back();
    _free.pop_back();
    const bool inOrder = a.state().number < b.state().number;
    t.first = inOrder ? &a : &b;
    t.second = inOrder ? &b : &a;
    a.state().touches.push_back(&t);
    b.state().touches.push_back(&t);
    return t;
}

void Contacts::begin(TouchingPair& t, Vec2 relativeVelocity) {
    if (!t.begun) {
        t.begun = true;
        t.trigger = t.first->isTrigger() || t.second->isTrigger();
        t.relativeVelocity = relativeVelocity;
        t.points.clear();
        t.pointsTime = _time;
    }
    changed(t);
}

void Contacts::changed(TouchingPair& t) {
    if (t.waiting) return;
    t.waiting = true;
    t.time = _time;
    _changes.push_back(&t);
}

void Contacts::cut(Collider& collider) {
    for (TouchingPair* t : collider.state().touches) {
        t->begun = t->scanned = false;
        if (t->known) t->cut = true;
        changed(*t);
    }
}

void Contacts::endNow(Collider& collider, bool always) {
    const std::vector<TouchingPair*> touches = collider.state().touches;
    for (TouchingPair* t : touches) {
        t->begun = false;
        if (t->known) tellEnd(*t, always);
    }
}

void Contacts::forget(Collider& collider) {
    std::vector<TouchingPair*>& touches = collider.state().touches;
    while (!touches.empty()) {
        TouchingPair& t = *touches.back();
        std::replace(_changes.begin(), _changes.end(), &t, static_cast<TouchingPair*>(nullptr));
        std::replace(_settling.begin(), _settling.end(), &t, static_cast<TouchingPair*>(nullptr));
        std::erase(_inside, &t);
        t.contacts = 0;
        t.scanned = t.known = t.waiting = false;
        releaseIfIdle(t);
    }
}

void Contacts::releaseIfIdle(TouchingPair& t) {
    if (t.touching() || t.known || t.waiting) return;
    std::erase(t.first->state().touches, &t);
    std::erase(t.second->state().touches, &t);
    std::vector<Vec2> points = std::move(t.points);  // keeps its memory for the next
    t = TouchingPair();
    t.points = std::move(points);
    _free.push_back(&t);
}

// ---- telling

void Contacts::deliver() {
    tellInside();
    while (!_changes.empty()) {  // what the listeners do may end more touches
        _settling.swap(_changes);
        std::erase(_settling, nullptr);
        std::sort(_settling.begin(), _settling.end(), [](const TouchingPair* a, const TouchingPair* b) {
            if (a->time != b->time) return a->time < b->time;
            const uint64_t first = a->first->state().number, other = b->first->state().number;
            return first != other ? first < other : a->second->state().number < b->second->state().number;
        });
        for (size_t i = 0; i < _settling.size(); ++i)
            if (_settling[i]) settle(*_settling[i]);
        _settling.clear();
    }
}

void Contacts::settle(TouchingPair& t) {
    const bool cut = std::exchange(t.cut, false), begun = std::exchange(t.begun, false);
    t.waiting = false;
    if (t.known && (cut || !t.touching())) tellEnd(t);
    if (begun && !t.known && takesPart(*t.first) && takesPart(*t.second)) {
        const bool brief = !t.touching();
        tellBegin(t);
        if (brief && t.known) tellEnd(t);
    }
    releaseIfIdle(t);
}

void Contacts::tellBegin(TouchingPair& t) {
    t.known = true;
    t.knownAsTrigger = t.trigger;
    if (t.trigger) {
        _inside.push_back(&t);
        tellBoth(t, false, "triggerEnter",
                 [](Component& c, Collider&, Collider& other) { c.triggerEnter(other); });
        return;
    }
    Collision forFirst{*t.first, *t.second, std::move(t.points), t.relativeVelocity};
    Collision forSecond{*t.second, *t.first, std::move(_points), -t.relativeVelocity};
    forSecond.points = forFirst.points;
    tellBoth(t, false, "collisionEnter", [&](Component& c, Collider& own, Collider&) {
        c.collisionEnter(&own == t.first ? forFirst : forSecond);
    });
    t.points = std::move(forFirst.points);  // both keep their memory for the next
    _points = std::move(forSecond.points);
}

void Contacts::tellEnd(TouchingPair& t, bool always) {
    t.known = false;
    if (t.knownAsTrigger) {
        std::replace(_inside.begin(), _inside.end(), &t, static_cast<TouchingPair*>(nullptr));
        tellBoth(t, always, "triggerExit",
                 [](Component& c, Collider&, Collider& other) { c.triggerExit(other); });
        return;
    }
    tellBoth(t, always, "collisionExit", [&](Component& c, Collider& own, Collider& other) {
        c.collisionExit(Collision{own, other, {}, {}});
    });
}

// Once a step for everything that was inside a trigger before and still is.
void Contacts::tellInside() {
    std::erase(_inside, nullptr);
    for (size_t i = 0; i < _inside.size(); ++i) {
        TouchingPair* t = _inside[i];
        if (!t || t->cut || !t->touching() || !takesPart(*t->first) || !takesPart(*t->second)) continue;
        tellBoth(*t, false, "triggerStay", [](Component& c, Collider&, Collider& other) {
            if (c.classInfo().callbacks & ClassInfo::onStay) c.triggerStay(other);
        });
    }
}

// Who hears of it is settled before the first of them does something about it.
template <class Tell> void Contacts::tellBoth(TouchingPair& t, bool always, const char* callback, Tell tell) {
    Collider &first = *t.first, &second = *t.second;
    const size_t start = _listeners.size();
    addListeners(first, always);
    const size_t middle = _listeners.size();
    addListeners(second, always);
    for (size_t i = start; i < _listeners.size(); ++i) _listeners[i].first = i < middle;
    const size_t end = _listeners.size();
    for (size_t i = start; i < end; ++i) {
        const Listener l = _listeners[i];
        Collider &own = l.first ? first : second, &other = l.first ? second : first;
        guarded(*l.component, callback, [&] { tell(*l.component, own, other); });
    }
    _listeners.resize(start);
}

// The components on the collider's object and on the object of its body.
void Contacts::addListeners(const Collider& own, bool always) {
    const auto add = [&](const Object& o) {
        for (const auto& c : o.components())
            if ((c->classInfo().callbacks & ClassInfo::onContact) && !c->isMarked() &&
                (always ? c->isEnabled() : c->counts()))
                _listeners.push_back({c.get(), false});
    };
    add(own.object());
    const Object* bearer = own.state().bearer;
    if (bearer && bearer != &own.object()) add(*bearer);
}

}  // namespace engine
