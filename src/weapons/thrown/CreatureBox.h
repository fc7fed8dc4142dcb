#pragma once
#include "weapons/parts/Shooting.h"
#include "weapons/thrown/BulletPokeBall.h"

namespace Game {

// A box that creatures live in. When it is ready, chance has chosen one of them, and a sign on the box tells
// which. Its skill throws a second box, which opens where it first touches something. No time runs until
// then; afterwards it cools down for the creature's `_waitTime` and for `_stateTime` more.
class CreatureBox : public Shooting<> {
public:
    CreatureBox() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void DestroyWeapon() override;
    void lateFrame() override;
    void SetUpdate();  // the thrown box has opened

    static constexpr int mostRoll = 90;
    virtual int typeOf(int roll) const = 0;  // rolls count from 1

protected:
    struct Signs {
        int effect, picture;  // places in `_objEffects` and `_objBallImg`
    };
    virtual Signs signsOf(int type) const { return {type - 1, type - 1}; }  // the first type is never drawn

    void OnSkillReady() override;
    void OnSkillStart() override;
    void SetReadyEffectActive(bool active) override;

private:
    void SetType();
    void SetEffectActive(int index);
    void SetBallImg(int index);

    float _throwForce = 50;                // newton seconds
    Ref<Object> _bulltPrefab;              // the thrown box
    std::vector<Ref<Object>> _objEffects;  // one is shown while it is ready
    std::vector<Ref<Object>> _objBallImg;  // one is shown from a draw to the next

    int _type = 0, _ballimgIndex = 0;
    BulletPool<BulletPokeBall> _bulletPool;
};

}  // namespace Game
