#pragma once
#include "match/weapons/BulletPool.h"
#include "weapons/thrown/BulletPokemon.h"

#include <map>

namespace Game {

class CreatureBox;

// The box on its way. At the first thing that it touches, or after five seconds, it lets out its creature,
// tells its weapon, and is gone. Each box keeps the creatures that it has made, and they go when it goes.
class BulletPokeBall : public Announcing, public INewWeaponBullet {
public:
    struct Throw {
        Vec2 position, force;
        int type = 0, picture = 0;
        BulletPokemon::Release release;  // all but the place
    };

    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;
    void destroyed() override;

    void OnFire(const Throw& thrown, CreatureBox& pokeBall);
    bool IsGameObjectDirty() const override { return object().ownFlag(); }
    void OnInit(int layer) override;
    void HideGameObj() override;  // with its creatures

protected:
    virtual void OnRelease(BulletPokemon&) { announce(&BulletPokeBall::Hide); }
    void Hide() { object().hide(); }

private:
    void Release();
    void Lie(int layer);
    void Fly(int type, Vec2 position);
    void SetBallImg(int index);
    void Open();

    float _spin = 0;                        // degrees a second
    std::vector<Ref<Object>> _objPokemons;  // by type: the templates of the creatures,
    std::vector<Ref<Object>> _objEffects;   // and what tells that this one is inside
    std::vector<Ref<Object>> _objBallImg;   // as its weapon has them
    Ref<Object> _picture;                   // what is seen of it until it opens
    RepeatedEffect _openEffect;

    std::map<int, BulletPool<BulletPokemon>> _pokemonPool;  // by type
    Ref<CreatureBox> _pokeBall;
    Throw _thrown;
    bool _isCollider = false;  // it has opened
    float _left = 0;           // seconds of its flight
};

class BulletMasterBall : public BulletPokeBall {};

// The empty tin stays where it has opened, and in the way, until its lodger has gone.
class BulletUltraBall : public BulletPokeBall {
protected:
    void OnRelease(BulletPokemon& creature) override;
};

}  // namespace Game
