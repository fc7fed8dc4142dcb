#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"
#include "match/state/Announcing.h"
#include "match/state/IRoundEnd.h"
#include "profile/progression/DuelType.h"

#include <vector>

class GameMapSetting;

// A ring-out zone of a map. A fighter is out once a part of him touches it; things that belong to nobody
// decide nothing. Its triggers catch who falls; its solid edges may also throw him back, where players have
// switched that on.
class endgame : public Announcing {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;
    void collisionEnter(const Collision& c) override;

    void OnInit(IRoundEnd* end, Duel::DuelType type);
    void SetEnable(bool isEnable);
    void lookFor(const Object& part);  // of somebody who has vanished, and so touches nothing

    bool stop = false;  // it ignores who touches it

private:
    bool isWatching() const;
    void isOut(const Object& part);
    bool IsMapSetting(const Collision& c);  // he bounced off
    void ShowRebound(Vec2 at);              // on other devices

    std::vector<Ref<Collider>> _colliders;
    Ref<IRoundEnd> gameEndCtrl;
    GameMapSetting* _mapSetting = nullptr;
    bool isTeamBattle = false;
};
