#include "common/fights/StickWatch.h"

#include "common/fights/Hands.h"
#include "match/controls/IJoystick.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "weapons/parts/TimedSkill.h"

#include <algorithm>
#include <utility>

namespace {
const Registered<StickWatch> registered("StickWatch");
constexpr int atOnce = Hands::perSecond / 10;               // pictures
constexpr int nearlyTogether = Hands::perSecond * 4 / 100;  // the same
constexpr float sameWay = 0.9f;                             // cosine; less than half a key's 45 degrees

// Thumb and mouse do the same.
Handling::Deed byPointer(Hands::On what, Handling::Deed byThumb) {
    constexpr int toMouse = Handling::turnByMouse - Handling::turnByThumb;
    return what == Hands::On::mouse ? static_cast<Handling::Deed>(byThumb + toMouse) : byThumb;
}
}  // namespace

void StickWatch::watch(const PlayerRoot& fighter, const Hands& hands, Handling& counted) {
    _fighter = &fighter;
    _weapon = fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
    _hands = &hands;
    _counted = &counted;
    _meant = Meant::nothing;
    _changes = hands.changes();
    _held = {};
    _holds = _apart = 0;
    _isArmed = false;
}

// Who still holds his stick at the end of a round loses it.
void StickWatch::step() {
    if (!_hands || GameManager::Instance()->IsGameEnd) return;
    const IJoystick* stick = _fighter->playerDirection->stick();
    const Vec2 told = Vec2(stick->GetInputDirection()).normalized();
    if (std::exchange(_changes, _hands->changes()) != _hands->changes()) heed();
    watchSkill();
    judge(told);
    if (told != Vec2()) _told = told;
    _holds = _hands->wanted() != Vec2() ? _holds + 1 : 0;
    _apart = _hands->apart();
    // Who taps lifts his thumb before it has arrived. But a key that is not down by then never will be.
    if (_hands->what() != Hands::On::keys || _hands->stillFor() > 1) _held = _hands->wanted();
}

// Who changes his mind before his keys are down is not asked about that move.
void StickWatch::heed() {
    const Vec2 before = std::exchange(_held, {}), now = _hands->wanted();
    const bool isByKeys = _hands->what() == Hands::On::keys;
    _meant = Meant::nothing;
    if (before == Vec2() || (isByKeys && _hands->apart() > nearlyTogether)) return;
    if (now != Vec2() && before.x * now.x < 0) _meant = Meant::turn;
    if (now == Vec2() && (!isByKeys || before.x * before.y != 0)) _meant = Meant::aim;
    _way = _meant == Meant::turn ? now : before;
}

void StickWatch::judge(Vec2 told) {
    const bool isLate = _hands->stillFor() > atOnce;
    if (_meant == Meant::turn) {
        if (told == Vec2()) end(false);
        else if (isLate) end(dot(told, _way) > sameWay);
    } else if (_meant == Meant::aim) {
        const bool hasLetGo = told == Vec2() && _hands->stillFor() > 0;
        if (hasLetGo) end(dot(_told, _way) > sameWay);
        else if (isLate) end(false);
    }
}

void StickWatch::end(bool asMeant) {
    const bool isTurn = std::exchange(_meant, Meant::nothing) == Meant::turn;
    if (_hands->what() == Hands::On::keys)
        _counted->count(isTurn ? Handling::turnByKeys : Handling::slantByKeys, asMeant);
    else
        _counted->count(byPointer(_hands->what(), isTurn ? Handling::turnByThumb : Handling::aimByThumb),
                        asMeant);
}

void StickWatch::watchSkill() {
    if (!_weapon) return;
    const bool isSpent = _weapon->isUsingSkill() || _weapon->isCooling(), isArmed = _weapon->isArmed();
    const bool wasFired = std::exchange(_isArmed, isArmed) && !isArmed;
    if (std::exchange(_isSpent, isSpent) || !isSpent || !wasFired) return;
    const bool isByKeys = _hands->what() == Hands::On::keys;
    const auto* timed = dynamic_cast<const Game::TimedSkill*>(_weapon.get());
    const int late = timed && timed->firesLate();
    const bool hasLetGo = _holds <= late || _hands->wanted() == Vec2();
    // He may have changed his mind once more since his keys were up.
    const int apart = std::max(_apart, _hands->apart());
    if (!hasLetGo && isByKeys && apart > nearlyTogether) return;
    const bool inTime = hasLetGo && _hands->stillFor() - 1 <= atOnce;
    if (isByKeys) return _counted->count(Handling::skillByKeys, inTime);
    _counted->count(byPointer(_hands->what(), Handling::skillByThumb), inTime);
    _counted->count(byPointer(_hands->what(), Handling::throwByThumb), dot(_told, _way) > sameWay);
}
