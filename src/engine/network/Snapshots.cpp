#include "engine/network/Snapshots.h"

#include "engine/network/Network.h"
#include "engine/network/NetworkObjects.h"
#include "engine/network/Streamed.h"
#include "engine/time/Clock.h"

#include <bit>

namespace engine {

namespace {

constexpr long repeats = 6;          // of a change
constexpr long refresh = 50;         // steps, after which everything is sent again
constexpr size_t fullPacket = 1100;  // bytes that surely travel in one piece
constexpr size_t groupSize = 32;     // parts of an object that share a head
constexpr float jump = 3;            // units
constexpr double wantedSpare = 1;    // steps: one packet may be lost without anybody seeing it
constexpr double longestSpare = 25;  // steps; after a pause it goes on from the newest
constexpr int trusted = 5;           // calm seconds in a row
constexpr double haste = 0.1;        // how much faster it plays to catch up

// Most of what travels are limbs, each close to the one before it. Such a part takes four bytes instead of
// six: how far it is from there, and a turn that is a tenth of a degree coarse.
constexpr int wayBits = 10, turnBits = 12;
constexpr int reach = 1 << (wayBits - 1), turnStep = 1 << (16 - turnBits);

bool isNear(const Streamed::Pose& p, const Streamed::Pose& before) {
    return std::abs(p.x - before.x) < reach && std::abs(p.y - before.y) < reach;
}

// `near` is the pose that this one is counted from, or nothing.
void write(MessageWriter& m, const Streamed::Pose& p, const Streamed::Pose* near, bool scales) {
    if (near) {
        const auto x = static_cast<uint64_t>(p.x - near->x + reach),
                   y = static_cast<uint64_t>(p.y - near->y + reach);
        const auto turn = static_cast<uint64_t>((p.turn + turnStep / 2) / turnStep);
        m.fixed(x | y << wayBits | turn << 2 * wayBits, 4);
    } else {
        for (const int16_t v : {p.x, p.y}) m.fixed(static_cast<uint16_t>(v), 2);
        m.fixed(p.turn, 2);
    }
    if (scales)
        for (const int16_t v : {p.scaleX, p.scaleY}) m.fixed(static_cast<uint16_t>(v), 2);
}

Streamed::Pose read(MessageReader& m, const Streamed::Pose* near, bool scales) {
    const auto next = [&] { return static_cast<int16_t>(m.fixed(2)); };
    Streamed::Pose p;
    if (near) {
        const uint64_t bits = m.fixed(4);
        const auto way = [bits](int at) { return static_cast<int>(bits >> at) & (2 * reach - 1); };
        p.x = static_cast<int16_t>(near->x + way(0) - reach);
        p.y = static_cast<int16_t>(near->y + way(wayBits) - reach);
        p.turn = static_cast<uint16_t>((bits >> 2 * wayBits) * turnStep);
    } else {
        p.x = next(), p.y = next();
        p.turn = static_cast<uint16_t>(m.fixed(2));
    }
    if (scales) p.scaleX = next(), p.scaleY = next();
    return p;
}

// The parts of one object for which `isDue` answers yes, in groups: the object, the group with a bit for
// scales, a bit for each part, another for each that is near the one before it, places.
template <class Due> void writeObject(MessageWriter& m, const NetworkObject& object, Due isDue) {
    for (size_t first = 0; first < object.streamed.size(); first += groupSize) {
        uint64_t chosen = 0, near = 0;
        const Streamed::Pose* before = nullptr;
        bool scales = false;
        MessageWriter poses;
        const size_t end = std::min(first + groupSize, object.streamed.size());
        for (size_t i = first; i < end; ++i) scales |= object.streamed[i] && object.streamed[i]->scales();
        for (size_t i = first; i < end; ++i) {
            Streamed* part = object.streamed[i].get();
            if (!part || !isDue(*part, part->pose())) continue;
            chosen |= uint64_t{1} << (i - first);
            const bool isClose = before && isNear(part->sent, *before);
            near |= uint64_t{isClose} << (i - first);
            write(poses, part->sent, isClose ? before : nullptr, scales);
            before = &part->sent;
        }
        if (!chosen) continue;
        m(object.id).whole(first / groupSize * 2 + scales);
        m.whole(chosen);
        if (!std::has_single_bit(chosen)) m.whole(near);
        m.bytes += poses.bytes;
    }
}

MessageWriter headOf(long step, bool atOnce) {
    MessageWriter m;
    m(atOnce).whole(static_cast<uint64_t>(step));
    return m;
}

}  // namespace

// ---- on the host

void Snapshots::send() {
    const long step = the<Clock>().steps();
    if (!_network.serverActive() || step == _sent || _network.post().connections().size() < 2) return;
    _sent = step;
    MessageWriter message = headOf(step, false);
    const size_t empty = message.bytes.size();
    const auto leave = [&] {
        if (message.bytes.size() == empty) return;
        for (const auto& c : _network.post().connections())
            if (c->isReady()) _network.post().sendLatest(*c, MessageKind::places, message);
        message.bytes.resize(empty);
    };
    for (const auto& [id, object] : _network.objects().all()) {
        const bool isTurn = step <= _allUntil || (step + static_cast<long>(id)) % refresh == 0;
        writeObject(message, *object, [&](Streamed& part, const Streamed::Pose& now) {
            if (now != part.sent) part.changedAt = step;
            part.sent = now;
            return isTurn || step - part.changedAt < repeats;
        });
        if (message.bytes.size() > fullPacket) leave();
    }
    leave();
}

void Snapshots::sendAll() {
    _allUntil = the<Clock>().steps() + repeats;
}

template <class Due> void Snapshots::writeAtOnce(const NetworkObject& object, Due isDue) {
    MessageWriter message = headOf(_lastStep, true);
    const size_t empty = message.bytes.size();
    writeObject(message, object, [&](Streamed& part, const Streamed::Pose& now) {
        if (!isDue(part, now)) return false;
        part.sent = now;
        return true;
    });
    if (message.bytes.size() == empty && _beforeCall == _lastStep) return;
    _beforeCall = _lastStep;
    _network.sendToOthers(MessageKind::places, message);
}

void Snapshots::beforeCallTo(const NetworkObject& object) {
    writeAtOnce(object, [](const Streamed& part, const Streamed::Pose& now) {
        return part.object().isShown() ? Streamed::distance(now, part.sent) > jump : now != part.sent;
    });
}

void Snapshots::placeAtOnce(const NetworkObject& object) {
    writeAtOnce(object, [](const Streamed&, const Streamed::Pose&) { return true; });
}

// ---- on the others

void Snapshots::take(MessageReader& message) {
    const bool atOnce = message.take<bool>();
    const auto step = static_cast<double>(message.take<uint32_t>());
    if (!message.good()) return;
    if (atOnce) _beforeCall = static_cast<long>(step);
    else _newest = step;
    while (message.left()) {
        const NetworkObject* object = _network.objects().find(message.take<uint32_t>());
        const uint64_t group = message.whole(), chosen = message.whole();
        const uint64_t near = std::has_single_bit(chosen) ? 0 : message.whole();
        if (group > 1000 || chosen >> groupSize) return message.fail();
        Streamed::Pose pose;
        for (uint64_t bits = chosen; bits && message.good(); bits &= bits - 1) {
            const int inGroup = std::countr_zero(bits);
            pose = read(message, near >> inGroup & 1 ? &pose : nullptr, group & 1);
            const size_t i = group / 2 * groupSize + static_cast<size_t>(inGroup);
            Streamed* part = object && i < object->streamed.size() ? object->streamed[i].get() : nullptr;
            if (!part || !message.good()) continue;
            if (atOnce) part->jump(step, pose);
            else part->arrive(step, pose);
        }
    }
}

void Snapshots::play() {
    if (_network.serverActive() || _newest < 0) return;
    if (std::fabs(_newest - _shown) > longestSpare) _shown = _newest - wantedSpare - 1;
    const double early = std::clamp(_spare - wantedSpare, 0.0, haste);
    _spare -= early;
    // Where nothing newer is known it waits, and is that much later from then on.
    _shown = std::min(_shown + 1 + early, _newest);
    _leastSpare = std::min(_leastSpare, _newest - _shown);
    if (++_measured == refresh) {
        _spare = std::exchange(_leastSpare, 1e9);
        _measured = 0;
        _calm = _spare >= wantedSpare ? _calm + 1 : 0;
    }
    // What this player steers shall answer at once: while nothing gets lost it does without the spare.
    _lead += std::clamp((_calm >= trusted ? wantedSpare : 0) - _lead, -haste, haste);
    const double own = std::min(_shown + _lead, _newest);
    for (const auto& [id, object] : _network.objects().all())
        for (const Ref<Streamed>& part : object->streamed)
            if (part) part->show(object->isOwnedHere ? own : _shown);
}

void Snapshots::forget() {
    _sent = -1;
    _allUntil = 0;
    _beforeCall = -1;
    _newest = _shown = -1;
    _spare = 0;
    _leastSpare = 1e9;
    _measured = 0;
    _calm = 0;
    _lead = 0;
}

}  // namespace engine
