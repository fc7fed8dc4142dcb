#pragma once

namespace Game {

// What a weapon sends out and uses again: bullets, waves, balls, creatures. One that is hidden is free.
class INewWeaponBullet {
public:
    virtual ~INewWeaponBullet() = default;
    virtual bool IsGameObjectDirty() const = 0;  // in use
    virtual void OnInit(int layer) = 0;          // once, with the layer of the weapon it belongs to
    virtual void HideGameObj() = 0;              // back into the pool
};

}  // namespace Game
