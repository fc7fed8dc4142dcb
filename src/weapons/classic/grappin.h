#pragma once
#include "weapons/classic/HookWeapon.h"

#include "engine/draw/Sprite.h"

// A rod that can be cast again at once. Its hook hurts whom it meets, and draws him here.
class grappin : public HookWeapon {
public:
    void describe(Fields& f) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;
    void OnHooked(PlayerRoot& fighter, Object& part) override;

private:
    float _damage = 0.1f;  // parts of a full health bar
    Ref<PlayerRoot> movePlayer;
    Ref<Object> _part;  // of him, where the hook is
    Ref<Sprite> _spriteGrappin;
    const Picture *_whole = nullptr, *_bare = nullptr;  // with the hook, and while it is out
};
