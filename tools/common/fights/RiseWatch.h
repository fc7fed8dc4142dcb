#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

#include <vector>

class PlayerRoot;

// On each part of a fighter and of what he holds: feels what touches it and could throw him. That is what
// others strike, kick and shoot with, and what moves or pushes of the map.
class Feeler : public Component {
public:
    void collisionEnter(const Collision& c) override;
    void collisionExit(const Collision& c) override;
    void triggerEnter(Collider& other) override { feel(other); }
    void triggerStay(Collider& other) override { feel(other); }
    bool isOnDevice() const { return isFresh(_lastDevice); }
    bool isTouched() const;

private:
    struct Touch {
        Ref<Collider> other;
        Vec2 began;  // where it was a step before they touched
    };

    bool mayPush(const Collider& other) const;
    void feel(const Collider& other);
    static bool isFresh(long touch);

    std::vector<Touch> _touches;
    long _lastTouch = -9, _lastDevice = -9;  // the numbers of these steps
};

// A jump gets a fighter some 5 units up. Nobody gets far higher above where he stood, unless a blow, a device
// of the map or a skill that carries him did it. But who goes on holding the stick up jumps again in the air,
// and each of these adds its height.
class RiseWatch {
public:
    explicit RiseWatch(const PlayerRoot& fighter);  // right after the set-up of a round
    // After each step. At the top of a flight for which nothing else is to blame it answers how high that is,
    // and else 0.
    float flungBy();

private:
    bool isStiff() const;
    bool isDrawnUp() const;
    bool isPushed() const;
    float speedFromOthers(bool jumped);
    bool stands() const;
    void begin();

    const PlayerRoot& _fighter;
    std::vector<Ref<Feeler>> _feelers;
    Vec2 _place;           // of his hips in the last step, as is the next
    Vec2 _speed;           // of him and what he holds
    long _lastJump = -1;   // the number of that step
    float _stoodAt;        // his hips' height when he last stood; the others count from then on
    float _most = 0;       // above that, without any other cause
    float _given = 0;      // speed upwards that he got from others
    float _highest = 0;    // above where he stood
    bool _isTold = false;  // it was answered
};
