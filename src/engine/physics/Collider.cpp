#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>

namespace engine {

namespace {

const Registered<BoxCollider> box("BoxCollider");
const Registered<CircleCollider> circle("CircleCollider");
const Registered<PolygonCollider> polygon("PolygonCollider");

bool alike(const Affine& a, const Affine& b) {
    constexpr float rounding = 1e-4f;
    return distance(a.right, b.right) < rounding && distance(a.up, b.up) < rounding &&
           distance(a.origin, b.origin) < rounding;
}

// Changes the shape where it is, which keeps its contacts. Only one with as many corners can take its place.
bool replaceShape(b2Fixture& fixture, const b2Shape& now) {
    b2Shape& old = *fixture.GetShape();
    if (old.GetType() != now.GetType()) return false;
    if (now.GetType() == b2Shape::e_circle) {
        static_cast<b2CircleShape&>(old) = static_cast<const b2CircleShape&>(now);
        return true;
    }
    auto& from = static_cast<b2PolygonShape&>(old);
    const auto& to = static_cast<const b2PolygonShape&>(now);
    if (from.m_count != to.m_count) return false;
    from = to;
    return true;
}

std::pair<Vec2, Vec2> boundsOf(const std::vector<ColliderPiece>& pieces, const Affine& placed) {
    Vec2 low(1e30f, 1e30f), high(-1e30f, -1e30f);
    const auto include = [&](Vec2 p) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    };
    for (const ColliderPiece& piece : pieces) {
        for (Vec2 corner : piece.corners) include(placed * corner);
        if (!piece.corners.empty()) continue;
        const float radius = piece.radius * std::max(placed.right.length(), placed.up.length());
        include(placed * piece.center - Vec2(radius, radius));
        include(placed * piece.center + Vec2(radius, radius));
    }
    return low.x > high.x ? std::pair(placed.origin, placed.origin) : std::pair(low, high);
}

Vec2 sizeOf(const std::vector<ColliderPiece>& pieces) {
    const auto [low, high] = boundsOf(pieces, {});
    return high - low;
}

}  // namespace

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::describe(Fields& f) {
    f("trigger", _trigger)("offset", _offset)("surface", _surface);
}

// ---- life

void Collider::created() {
    _state = std::make_unique<ColliderState>();
    _state->presence = Presence::of(object());
    _state->number = ++_state->presence->simulation.colliders;
}

void Collider::enabled() {
    _state->presence->add(*this);
}

void Collider::disabled() {
    _state->presence->remove(*this);  // first, since who hears of the end may bring it back
    if (isMarked() || object().isMarked()) _state->presence->simulation.contacts.endNow(*this, true);
}

void Collider::destroyed() {
    Contacts& contacts = _state->presence->simulation.contacts;
    // When a scene goes, only what stays hears of it.
    contacts.endNow(*this, isMarked() || object().isMarked());
    contacts.forget(*this);
    _state.reset();
}

Body* Collider::body() const {
    if (_state && _state->carrier) return _state->carrier->body;
    return object().getAbove<Body>();
}

Vec2 Collider::velocity() const {
    const Presence* carrier = _state ? _state->carrier : nullptr;
    if (!carrier || !carrier->raw) return {};
    return vec(carrier->isDynamic() ? carrier->raw->GetLinearVelocity() : carrier->speed());
}

// ---- fixtures

Affine Collider::frameInBody() const {
    if (_state->carrier == _state->presence.get()) return _state->carrier->frame;
    const b2Transform& body = _state->carrier->raw->GetTransform();
    const Affine& placed = object().affine();
    return {vec(b2MulT(body.q, raw(placed.right))), vec(b2MulT(body.q, raw(placed.up))),
            vec(b2MulT(body, raw(placed.origin)))};
}

void Collider::build() {
    if (!_state->fixtures.empty() || !_state->carrier->raw) return;
    _state->frame = frameInBody();
    _state->layer = object().layer();
    if (_state->areaFactor == 0) _state->areaFactor = std::fabs(_state->frame.area());
    if (_state->pieces.empty()) _state->pieces = pieces();
    b2PolygonShape polygon;
    b2CircleShape circle;
    b2FixtureDef def;
    def.friction = _surface.friction;
    def.restitution = _surface.bounce;
    def.isSensor = _trigger;
    def.userData.pointer = reinterpret_cast<uintptr_t>(this);
    for (const Piece& piece : _state->pieces)
        if ((def.shape = shapeOf(piece, _state->frame, polygon, circle)))
            _state->fixtures.push_back(_state->carrier->raw->CreateFixture(&def));
    if (_state->fixtures.empty()) return;
    _state->carrier->weighLater();
    _state->presence->simulation.scan.add(*_state->carrier);
}

void Collider::clear() {
    _state->presence->simulation.contacts.cut(*this);
    removeFixtures();
}

void Collider::removeFixtures() {
    if (_state->fixtures.empty()) return;
    for (b2Fixture* f : _state->fixtures) _state->carrier->raw->DestroyFixture(f);
    _state->fixtures.clear();
    _state->carrier->weighLater();
}

void Collider::fit() {
    Presence& carrier = *_state->carrier;
    if (!carrier.raw) return;
    if (object().layer() != _state->layer) {
        _state->presence->simulation.scan.add(carrier);
        _state->layer = object().layer();
        for (b2Fixture* f : _state->fixtures) f->Refilter();
    }
    const Affine now = frameInBody();
    if (alike(now, _state->frame)) return;
    _state->frame = now;
    reshape();
}

// Changes its fixtures where they are, so that what touches it goes on touching it.
void Collider::reshape() {
    Presence& carrier = *_state->carrier;
    _state->presence->simulation.scan.add(carrier);
    b2PolygonShape polygon;
    b2CircleShape circle;
    size_t i = 0;
    for (const Piece& piece : _state->pieces) {
        const b2Shape* shape = shapeOf(piece, _state->frame, polygon, circle);
        if (!shape) continue;
        if (i == _state->fixtures.size() || !replaceShape(*_state->fixtures[i], *shape)) {
            i = 0;
            break;
        }
        ++i;
    }
    if (i > 0 && i == _state->fixtures.size()) {
        // Tells of the new bounds.
        carrier.raw->SetTransform(carrier.raw->GetPosition(), carrier.raw->GetAngle());
        carrier.weighLater();
        return;
    }
    removeFixtures();
    build();
}

// What a scale changes later does not change the mass.
float Collider::weightPerArea() const {
    const float now = std::fabs(_state->frame.area());
    return now > 0 ? _state->areaFactor / now : 0;
}

// ---- settings

// One that grows bit by bit goes on touching what it touched. A sudden change is a new shape, and finds anew
// what lies in it.
void Collider::shapeChanged() {
    if (!_state) return;
    const Vec2 before = sizeOf(_state->pieces);
    _state->pieces = pieces();
    if (!_state->carrier || !_state->carrier->ready()) return;
    const Vec2 now = sizeOf(_state->pieces);
    const auto sudden = [](float from, float to) {
        return std::fabs(to - from) > 0.25f * std::min(from, to);
    };
    if (sudden(before.x, now.x) || sudden(before.y, now.y)) rebuild();
    else reshape();
}

void Collider::rebuild() {
    if (!_state || !_state->carrier) return;
    clear();
    build();
}

void Collider::setTrigger(bool trigger) {
    if (trigger == _trigger) return;
    _trigger = trigger;
    rebuild();
}

void Collider::setOffset(Vec2 offset) {
    if (offset == _offset) return;
    _offset = offset;
    shapeChanged();
}

void Collider::setSurface(SurfaceMaterial surface) {
    if (surface == _surface) return;
    _surface = surface;
    if (!_state) return;
    for (b2Fixture* f : _state->fixtures) {
        f->SetFriction(surface.friction);
        f->SetRestitution(surface.bounce);
        // These remember the old one.
        for (b2ContactEdge* e = f->GetBody()->GetContactList(); e; e = e->next) {
            e->contact->ResetFriction();
            e->contact->ResetRestitution();
        }
    }
}

// ---- questions

bool Collider::contains(Vec2 world) const {
    if (!_state || !_state->carrier || !_state->carrier->ready()) return false;
    return std::any_of(_state->fixtures.begin(), _state->fixtures.end(),
                       [&](const b2Fixture* f) { return f->TestPoint(raw(world)); });
}

Vec2 Collider::center() const {
    const auto [low, high] = boundsOf(pieces(), object().affine());
    return (low + high) / 2;
}

Vec2 Collider::size() const {
    const auto [low, high] = boundsOf(pieces(), object().affine());
    return high - low;
}

// ---- kinds

void BoxCollider::describe(Fields& f) {
    Collider::describe(f);
    f("size", _size)("cut", _cut);
}

void BoxCollider::setBoxSize(Vec2 size) {
    if (size == _size) return;
    _size = size;
    shapeChanged();
}

std::vector<Collider::Piece> BoxCollider::pieces() const {
    const float x = std::fabs(_size.x) / 2, y = std::fabs(_size.y) / 2;
    const float cut = std::clamp(_cut, 0.0f, 0.95f) * std::min(x, y);
    Piece box;
    if (cut == 0) box.corners = {{-x, -y}, {x, -y}, {x, y}, {-x, y}};
    else
        box.corners = {{-x + cut, -y}, {x - cut, -y}, {x, -y + cut}, {x, y - cut},
                       {x - cut, y},   {-x + cut, y}, {-x, y - cut}, {-x, -y + cut}};
    for (Vec2& corner : box.corners) corner += offset();
    return {box};
}

void CircleCollider::describe(Fields& f) {
    Collider::describe(f);
    f("radius", _radius);
}

std::vector<Collider::Piece> CircleCollider::pieces() const {
    return {Piece{{}, offset(), _radius}};
}

void PolygonCollider::describe(Fields& f) {
    Collider::describe(f);
    f("points", _points);
}

void PolygonCollider::setPoints(std::vector<Vec2> points) {
    if (points == _points) return;
    _points = std::move(points);
    shapeChanged();
}

std::vector<Collider::Piece> PolygonCollider::pieces() const {
    std::vector<Piece> all;
    for (std::vector<Vec2>& part : convexParts(_points)) {
        for (Vec2& corner : part) corner += offset();
        all.push_back({std::move(part), {}, 0});
    }
    return all;
}

}  // namespace engine
