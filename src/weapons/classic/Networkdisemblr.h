#pragma once
#include "engine/prelude.h"

#include "engine/base/Event.h"

class PlayerRoot;

// The trigger of what the lance throws. It binds one enemy at a time and does him no harm. He gets free by
// himself, whatever becomes of it.
class Networkdisemblr : public Component {
public:
    void describe(Fields& f) override { f("_bindTime", _bindTime); }
    void triggerEnter(Collider& other) override;
    void bind(PlayerRoot& fighter);

    Event<PlayerRoot&> met;  // while it binds nobody

private:
    float _bindTime = 1.5f;  // seconds
    double _bindsUntil = 0;  // in game time
};
