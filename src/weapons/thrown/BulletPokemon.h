#pragma once
#include "match/effects/RepeatedEffect.h"
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/base/Box.h"
#include "engine/physics/Body.h"
#include "engine/time/Ease.h"

#include <functional>
#include <optional>

namespace Game {

// A creature that lives in a thrown box. It comes, acts for a while, leaves and can be let out again. The
// simplest ones grow where the box has opened, stand there and hurt by their `CollisionWeapon`; what else a
// creature does while it acts lies below `_skillEffect`. Others come from elsewhere: they override what
// begins with On, a rule that runs only where the match is decided, and what begins with Set, which runs on
// every device. The template is hidden and looks to the right.
class BulletPokemon : public Announcing, public INewWeaponBullet {
public:
    struct Release {
        Vec2 positon;        // where the box has opened
        float dir = 1;       // along which x it was thrown
        float waitTime = 4;  // seconds to grow and to act
    };

    void describe(Fields& f) override;
    void created() override;
    void step() override;
    void destroyed() override { _leaveEffect.destroy(); }

    void OnFire(const Release& release);
    bool IsGameObjectDirty() const override { return _isOut; }
    void OnInit(int layer) override;  // of the box
    void HideGameObj() override;      // at once, and nothing that it had begun goes on

protected:
    using Next = std::function<void()>;

    virtual Vec2 OnCome(const Release& release);  // says what it does first, and answers where it appears
    virtual void OnStep() {}                      // all the time that it is out
    virtual void OnActed() { Leave(); }
    virtual void OnGone() {}  // for whatever reason
    void Wait(float seconds, Next next);
    void Travel(Vec2 to, float seconds, Next next, Ease ease = Ease::linear);  // nothing holds it up
    void Act() { ActFor(_waitTime); }
    void ActFor(float seconds);
    void Leave();

    virtual void SetLayers(int bulletLayer);
    virtual void SetAppearance(Vec2 positon, float side);
    virtual void SetSkillActive(bool active);  // it acts; false when it leaves but is still seen
    void GiveWay();  // until it acts: it strikes whom it meets, and presses nobody into floor or ledge

    static Box View();                    // what players see right now, with the fighters in the middle
    float side() const { return _side; }  // 1 to the right, -1 to the left
    Body& body() const { return *object().get<Body>(); }

    float _waitTime = 0, _scaleTime = 0.4f;  // seconds that it acts, and that it grows before
    bool _isUpdate = false;                  // it acts
    Ref<Object> _look;                       // its picture and whatever is mirrored with it
    Ref<Object> _comeEffect, _skillEffect;   // shown while it comes, and while it acts

private:
    struct Way {
        Vec2 from, to;
        float seconds;
        Ease ease;
    };
    void followWay();
    void end();
    void Vanish();
    void Hide() { object().hide(); }

    Ref<Object> _grows;                       // all of it, its look only, or nothing
    std::vector<Ref<Object>> _onWeaponLayer;  // with all below them; the rest lies among the bullets
    bool _rightWhenUpright = false;           // where it looks after a throw straight up or down
    RepeatedEffect _leaveEffect;

    Vec3 _oldScale;
    BodyType _bodyType = BodyType::dynamic;  // while it does not travel
    bool _isOut = false;
    float _side = 1;
    float _curTime = 0;  // seconds until what comes next
    Next _next;
    std::optional<Way> _way;
};

// These have no rule of their own.
class BulletPsyduck : public BulletPokemon {};
class BulletSquirtle : public BulletPokemon {};
class BulletWobbuffet : public BulletPokemon {};
class BulletMewtwo : public BulletPokemon {};

}  // namespace Game
