#include "screens/showcase/Puppet.h"

#include <algorithm>
#include <utility>

namespace {

const Registered<Puppet> registered("Puppet");

constexpr float goingOver = 0.08f;     // seconds in which two thirds of a change are done
constexpr float longestFrame = 0.05f;  // seconds; after a longer one he just goes on

bool has(const ClipPlayer& player, const std::string& name) {
    return std::any_of(player.clips.begin(), player.clips.end(),
                       [&](const Clip* clip) { return clip && clip->name() == name; });
}

}  // namespace

void Puppet::describe(Fields& f) {
    f("grip", grip)("_moves", _moves)("_holds", _holds)("_standing", _standing)("_then", _then);
    f("_hold", _hold)("_bones", _bones)("_legs", _legs)("_otherArm", _otherArm)("_loose", _loose);
    f("_effects", _effects)("_hips", _hips)("_face", _face)("_shadow", _shadow)("_weapon", _weapon);
}

void Puppet::created() {
    for (const LooseEnd& end : _loose) _bones.push_back(end.object);
    for (const Ref<Object>& bone : _bones) _rest.push_back(poseOf(*bone));
    _wanted = _shown = _rest;
    _late.resize(_rest.size());
    _hipsAtRest = _hips->localPosition().y;
    _weaponOrder = _weapon->order();
}

bool Puppet::knows(const std::string& clip) const {
    return has(*_moves, clip) || has(*_holds, clip);
}

void Puppet::play(const std::string& clip, bool loop) {
    const bool hold = has(*_holds, clip);
    if (hold && _move.empty() && std::exchange(_hold, clip) == clip) return;
    _move = hold ? "" : clip;
    _loops = loop;
    _holds->stop();
    _moves->stop();
}

Puppet::Pose Puppet::poseOf(const Object& bone) {
    return {Vec2(bone.localPosition()), wrappedDegrees(bone.localRotation().degrees())};
}

void Puppet::put(Object& bone, const Pose& pose) {
    bone.setLocalPosition(Vec3(pose.place, bone.localPosition().z));
    bone.setLocalRotation(Rotation::aboutZ(pose.degrees));
}

// Clips run after this. They find the bones as they have left them, without what was added for the picture.
void Puppet::frame() {
    for (size_t i = 0; i < _bones.size(); ++i) put(*_bones[i], _wanted[i]);
    if (_moves->isPlaying()) return;
    if (_move.empty()) return stand();
    const std::string move = _move;
    const auto next = _then.find(move);
    start(move);
    if (_loops) return;
    _move = next == _then.end() ? "" : next->second;
    _loops = !_move.empty();
}

void Puppet::stand() {
    const int next = the<Random>().range(0, static_cast<int>(_standing.size()));
    const std::string& move = _standing.at(static_cast<size_t>(next));
    if (_holds->isPlaying()) return _moves->play(move);
    start(move);
    _holds->play(_hold);
}

void Puppet::start(const std::string& move) {
    _holds->stop();
    for (size_t i = 0; i < _bones.size(); ++i) put(*_bones[i], _rest[i]);
    _weapon->object().setLocalScale({1, 1, 1});
    _weapon->setOrder(_weaponOrder);
    for (const Ref<Object>& effect : _effects) effect->hide();
    grip = 0;
    _face->mood.clear();
    _face->look = {};
    _changed = true;
    _moves->play(move);
}

void Puppet::lateFrame() {
    if (_isNew && !_moves->isPlaying()) frame();  // he came after this frame's turn
    const float seconds = std::min(the<Clock>().unscaledFrame(), longestFrame);
    const Object& space = *object().parent();
    goOver(seconds);
    for (const Limb& leg : _legs) leg.reach(space);
    for (LooseEnd& end : _loose) end.follow(space, seconds);
    _otherArm.reach(space, _gripped);
    _face->follow(space, seconds);
    castShadow(space);
}

// Below his hips, and smaller the higher they are.
void Puppet::castShadow(const Object& space) {
    const Vec2 hips = space.toOwn(_hips->position2());
    const float size = std::clamp(1 + (_hipsAtRest - hips.y) / _hipsAtRest, 0.4f, 1.5f);
    _shadow->setLocalPosition(Vec3(hips.x, _shadow->localPosition().y));
    _shadow->setLocalScale(Vec3(size, size, 1));
}

// Where he was when the clip changed fades out of where he should be.
void Puppet::goOver(float seconds) {
    const float left = std::exchange(_isNew, false) ? 0 : std::exp(-seconds / goingOver);
    _gripped = mix(grip, _gripped, left);
    for (size_t i = 0; i < _bones.size(); ++i) {
        Pose& late = _late[i];
        const Pose& wanted = _wanted[i] = poseOf(*_bones[i]);
        if (_changed)
            late = {_shown[i].place - wanted.place, wrappedDegrees(_shown[i].degrees - wanted.degrees)};
        late = {late.place * left, late.degrees * left};
        _shown[i] = {wanted.place + late.place, wanted.degrees + late.degrees};
        put(*_bones[i], _shown[i]);
    }
    _changed = false;
}
