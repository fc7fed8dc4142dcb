#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "match/fighter/LoosePupils.h"

#include <map>
#include <string>
#include <vector>

// The face of a fighter on a page. It blinks, looks about, and its pupils are late when the head moves. Clips
// say how he feels, and may lead his eyes.
class PuppetFace : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    // When the head has moved. Places are reckoned in `space`, so nothing happens when the page itself moves.
    void follow(const Object& space, float seconds);

    std::string mood;  // one of the faces; empty: as always
    Vec2 look;         // where the pupils are drawn to, 1 being the rim; without it he looks about

private:
    void blink(float seconds);
    Vec2 gaze(const Object& space, float seconds);

    std::map<std::string, const Picture*> _faces;
    std::string _usual;  // the face he has when nothing happens
    std::string _shut;   // the one whose eyes are closed
    std::vector<Ref<Object>> _pupils;
    Ref<Object> _lids;
    float _travel = 9;       // of the pupils, in units of the picture
    float _fullSpeed = 500;  // units a second at which they reach the rim

    std::vector<Vec3> _eyes;  // where the pupils rest
    LoosePupils _loose;
    Vec2 _place, _glance;
    float _untilBlink = 1, _untilGlance = 0.5f;  // seconds
    bool _seen = false;
};
