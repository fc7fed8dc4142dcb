#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"

#include "engine/base/Box.h"
#include "engine/physics/Body.h"

namespace Game {

// A creature that lives in a thrown box. It comes, acts for a while, leaves and can be let out again. The simplest ones grow where the box
// has opened, stand there and hurt by their `CollisionWeapon`; what else a creature does while it acts lies below `_skillEffect`.
// It touches nobody with its own body before it acts. Others come from elsewhere: they override what begins with On, a rule that runs
// only where the match is decided, and what begins with Set, which runs on every device. The template is hidden and looks to the right.
class BulletPokemon : public Announcing, public INewWeaponBullet {
public:
    void describe(Fields& f) override;
    void step() override;

    // Where the box has opened, and along which x it was thrown.
    void OnFire(Vec2 positon, float dir);
    bool IsGameObjectDirty() const override { return _phase != Phase::idle; }
    void OnInit(int layer) override;
    void HideGameObj() override;

protected:
    enum class Phase { idle, coming, acting, leaving };

    virtual Vec2 OnCome(Vec2 positon);  // answers where it appears
    virtual void OnStep() {}            // in all phases
    virtual void OnActed() { HideGameObj(); }
    void Travel(Vec2 to, float seconds);  // through everything; when it arrives, the phase is over
    void Leave(float seconds);

    virtual void SetAppearance(Vec2 positon, float side);
    virtual void SetSkillActive(bool active);  // it acts; false when it leaves but is still seen

    static Box View();                    // what players see right now, with the fighters in the middle
    float side() const { return _side; }  // 1 to the right, -1 to the left
    Body& body() const { return *object().get<Body>(); }

    float _waitTime = 3.6f, _scaleTime = 0.4f;  // seconds that it acts, and that it grows before
    Ref<Object> _look;                          // its picture and whatever is mirrored with it
    Ref<Object> _comeEffect, _skillEffect;      // shown while it comes, and while it acts

private:
    void Begin(Phase phase, float seconds);
    void Lie(int layer) { object().setLayerBelow(layer); }
    void Hide();
    void SetSolid(bool solid);

    Phase _phase = Phase::idle;
    float _curTime = 0;  // seconds left of the phase
    float _side = 1;
    bool _travels = false;
    Vec2 _goal;
};

}  // namespace Game
