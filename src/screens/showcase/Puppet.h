#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/time/ClipPlayer.h"
#include "screens/showcase/Limb.h"
#include "screens/showcase/LooseEnd.h"
#include "screens/showcase/PuppetFace.h"

#include <map>
#include <string>
#include <vector>

// The jointed doll that plays a fighter on pages. Clips move its bones, and the doll makes somebody alive of
// that: it goes over from one movement into the next without a jump, its feet stay where they stand while the
// hips sway, and what it holds and wears lags behind. There are two kinds of clips. Holds are for the arms,
// say how a weapon is carried, and go on while the rest of the body shifts its weight about. Moves are for
// all of him: he swings, cheers, falls. All of it goes by real time, so that a dialog over a stopped match is
// alive too.
class Puppet : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void frame() override;
    void lateFrame() override;

    bool knows(const std::string& clip) const;
    // A hold goes on until the next one. A move ends by itself, unless `loop`, and he stands again as before.
    void play(const std::string& clip, bool loop);

    float grip = 0;  // how firmly the other hand holds the weapon too, 0 to 1

private:
    struct Pose {
        Vec2 place;
        float degrees = 0;
    };
    static Pose poseOf(const Object& bone);
    static void put(Object& bone, const Pose& pose);
    void stand();
    void start(const std::string& move);
    void goOver(float seconds);
    void castShadow(const Object& space);

    Ref<ClipPlayer> _moves, _holds;
    std::vector<std::string> _standing;        // moves between which he changes while he stands
    std::map<std::string, std::string> _then;  // the move that another one leads to, for good
    std::vector<Ref<Object>> _bones;
    std::vector<Limb> _legs;
    Limb _otherArm;
    std::vector<LooseEnd> _loose;
    std::vector<Ref<Object>> _effects;  // that moves show for a moment
    Ref<Object> _hips, _shadow;
    Ref<PuppetFace> _face;
    Ref<Sprite> _weapon;  // moves may mirror it, or put it behind him

    std::string _hold, _move;  // what he does; no move when he stands
    bool _loops = false;
    std::vector<Pose> _rest, _wanted, _shown;  // of the bones: in the template, by the clips, and after all
    std::vector<Pose> _late;                   // what is still missing from the last change of clips
    bool _changed = false, _isNew = true;
    float _gripped = 0;
    float _hipsAtRest = 0;  // their height
    int _weaponOrder = 0;
};
