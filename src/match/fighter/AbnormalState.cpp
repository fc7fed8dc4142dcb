#include "match/fighter/AbnormalState.h"

#include "engine/object/Layers.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "match/controls/IWeapon.h"
#include "match/fighter/AILogic.h"
#include "match/fighter/BlowShow.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {

const Registered<AbnormalState> registered("AbnormalState");

constexpr float small = 0.7f, bigHead = 2;
constexpr float headGrowth = 2.5f;  // times its size, in a second
constexpr float headroom = 0.2f;    // units
constexpr Vec3 starsOnHead{0, 0.6f, 0};
constexpr float starsScale = 1.5f;
constexpr int longestChain = 4;  // hinges from his hips to his weapon

void scale(Object& part, float by) {
    part.setLocalScale(part.localScale() * by);
}

void close(const HingeJoint& hinge) {
    if (!hinge.isEnabled() || !hinge.connectedBody()) return;
    Object& part = hinge.object();
    const Vec2 wanted(hinge.connectedBody()->object().toWorld(hinge.connectedAnchor()));
    part.move(Vec3(wanted - Vec2(part.toWorld(hinge.anchor()))));
}

bool hasRoomAbove(const Object& head) {
    const float radius = head.get<Collider>()->size().y / 2;
    return !the<Physics>().ray(head.position2(), {0, 1}, radius + headroom, the<Layers>().mask("map"));
}

template <class T> std::vector<Ref<T>> all(const Object& fighter) {
    const std::vector<T*> found = fighter.allBelow<T>(Hidden::include);
    return {found.begin(), found.end()};
}

}  // namespace

void AbnormalState::describe(Fields& f) {
    f("_dizzyEffect", _dizzyEffect)("_objDisarm", _objDisarm);
    f.operation("Begin", &AbnormalState::Begin).operation("End", &AbnormalState::End);
}

void AbnormalState::created() {
    _playerRoot = object().get<PlayerRoot>();
    _bodySprites = all<Drawn>(object());
    // What draws others keeps doing so for his weapon. Who rides in something that can be hit sees his health
    // and each blow.
    std::erase_if(_bodySprites, [](const Ref<Drawn>& it) {
        return dynamic_cast<DrawsBelow*>(it.get()) || dynamic_cast<BlowShow*>(it.get()) ||
               it->object().getAbove<barre>();
    });
    _bodyColliders = all<Collider>(object());
    _bodyRigbodys = all<Body>(object());
}

bool AbnormalState::isActive(AbnormalType type) const {
    const auto index = static_cast<size_t>(type);
    return index < _until.size() && _until[index] != never;
}

void AbnormalState::EnterAbnormalState(AbnormalType type, float seconds) {
    announce(&AbnormalState::Begin, type, seconds);
}

void AbnormalState::ExitAbnormalState(AbnormalType type) {
    if (isActive(type)) announce(&AbnormalState::End, type);
}

void AbnormalState::Begin(AbnormalType type, float seconds) {
    if (static_cast<size_t>(type) >= _until.size()) return;  // a host can send any number
    const bool onlyOnce = type == AbnormalType::Lessen || type == AbnormalType::BigHead;
    if (onlyOnce && isActive(type)) return;
    _until.at(static_cast<size_t>(type)) = the<Clock>().seconds() + seconds;
    begin(type, seconds);
}

void AbnormalState::End(AbnormalType type) {
    if (!isActive(type)) return;
    _until.at(static_cast<size_t>(type)) = never;
    end(type);
}

void AbnormalState::EndAll() {
    for (size_t type = 0; type < _until.size(); ++type) End(static_cast<AbnormalType>(type));
    setHeadSize(1);
}

void AbnormalState::step() {
    growHead();
    const double now = the<Clock>().seconds() + Clock::moment;
    for (size_t type = 0; type < _until.size(); ++type)
        if (_until[type] != never && _until[type] <= now) ExitAbnormalState(static_cast<AbnormalType>(type));
}

void AbnormalState::begin(AbnormalType type, float seconds) {
    switch (type) {
        case AbnormalType::Dizzy: _playerRoot->playerDirection->daze(true); return showStars(true);
        case AbnormalType::Disarm:
            for (IWeapon* weapon : object().allBelow<IWeapon>()) weapon->OnDisarm();
            if (_objDisarm) _objDisarm->show();
            return;
        case AbnormalType::Palsy: return _playerRoot->OnPalsy(seconds);
        case AbnormalType::Nihility: return setThere(false);
        case AbnormalType::Lessen: return scaleBody(small);
        case AbnormalType::BigHead: return;  // it grows in the coming steps
    }
}

void AbnormalState::end(AbnormalType type) {
    switch (type) {
        case AbnormalType::Dizzy: _playerRoot->playerDirection->daze(false); return showStars(false);
        case AbnormalType::Disarm:
            for (IWeapon* weapon : object().allBelow<IWeapon>(Hidden::include)) weapon->ExitDisarm();
            if (_objDisarm) _objDisarm->hide();
            return;
        case AbnormalType::Palsy: return _playerRoot->OnPalsyed();
        case AbnormalType::Nihility: return setThere(true);
        case AbnormalType::Lessen: return scaleBody(1 / small);
        case AbnormalType::BigHead: return;
    }
}

// At once it would be thrown off by whatever it grows into. Under a ledge it waits, or it would be pressed
// off his neck.
void AbnormalState::growHead() {
    if (isActive(AbnormalType::Nihility)) return;  // his frozen neck could not follow
    const float wanted = isActive(AbnormalType::BigHead) ? bigHead : 1, change = headGrowth * Clock::step;
    const float size = std::clamp(wanted, _headSize - change, _headSize + change);
    if (size <= _headSize || hasRoomAbove(*_playerRoot->tranHead)) setHeadSize(size);
}

void AbnormalState::setHeadSize(float size) {
    if (size == _headSize) return;
    scale(*_playerRoot->tranHead, size / _headSize);
    Body& head = *_playerRoot->headRigibody;
    head.setMass(head.mass() * size / _headSize);
    _headSize = size;
}

void AbnormalState::showStars(bool shown) {
    if (shown && !_curDizzyEffect && _dizzyEffect) {
        _curDizzyEffect = instantiate(_dizzyEffect.get(), _playerRoot->tranHead.get());
        _curDizzyEffect->setLocalPosition(starsOnHead);
        _curDizzyEffect->setLocalScale({starsScale, starsScale, starsScale});
    }
    if (_curDizzyEffect) _curDizzyEffect->show(shown);
}

void AbnormalState::setThere(bool there) {
    for (const Ref<Drawn>& sprite : _bodySprites)
        if (sprite) sprite->setEnabled(there);
    for (const Ref<Sprite>& slot : _playerRoot->parts)  // the effects of his suit hang on them
        for (const Ref<Drawn>& effect : all<Drawn>(slot->object())) effect->setEnabled(there);
    for (const Ref<Collider>& collider : _bodyColliders)
        if (collider) collider->setEnabled(there);
    for (const Ref<Body>& body : _bodyRigbodys)
        if (body) body->setConstraints(there ? Freeze::none : Freeze::all);
}

void AbnormalState::scaleBody(float by) {
    const PlayerRoot& f = *_playerRoot;
    for (const Ref<Object>& part :
         {f.tranHead, f.tranBodyUpper, f.tranHandRight, f.tranHandLeft, f.tranRightCuisse, f.tranLeftCuisse,
          f.tranRightPied, f.tranLeftPied, f.transRightBras, f.transLeftBras})
        scale(*part, by);
    // Each part has changed about its own middle. A big head, or the forearm of a giant, would come off.
    for (int link = 0; link < longestChain; ++link)
        for (HingeJoint* hinge : object().allBelow<HingeJoint>()) close(*hinge);
}
