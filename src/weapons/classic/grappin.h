#pragma once
#include "weapons/classic/HookWeapon.h"
#include "weapons/parts/OnlyStickWaits.h"

#include "engine/draw/Sprite.h"

// A rod that can be cast again at once. Its line draws him to the map, or whom it has hooked to him.
class grappin : public Game::OnlyStickWaits<HookWeapon> {
public:
    void describe(Fields& f) override;

protected:
    void SetSkillActive(bool active) override;
    Vec2 ropeStart() const override { return _shootPoint->position2(); }
    void pull() override;

private:
    Ref<Sprite> _spriteGrappin;
    const Picture *_whole = nullptr, *_bare = nullptr;  // with the hook, and while it is out
};
