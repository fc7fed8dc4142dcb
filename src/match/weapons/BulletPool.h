#pragma once
#include "match/state/Announcing.h"
#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/SolidWhenFree.h"

#include <vector>

namespace Game {

// The bullets of one kind that belong to a weapon. A new one is made only when all others are in the air. A
// weapon hides them when a round begins, and removes them when it goes.
template <class Bullet> class BulletPool {
public:
    // Nothing when the template is missing or is no such bullet. The weapon places, shows and fires it.
    Bullet* TryGetBulletByPool(const Announcing& weapon, const engine::Object* made) {
        for (const engine::Ref<Bullet>& bullet : _bullets)
            if (bullet && !bullet->IsGameObjectDirty()) return bullet.get();
        if (!made || !made->get<Bullet>()) return nullptr;
        Bullet* bullet = weapon.make(made)->template get<Bullet>();
        bullet->OnInit(solidLayer(weapon.object()));
        _bullets.emplace_back(bullet);
        return bullet;
    }
    void hide() {
        for (const engine::Ref<Bullet>& bullet : _bullets)
            if (bullet) bullet->HideGameObj();
    }
    void destroy() {
        for (const engine::Ref<Bullet>& bullet : _bullets)
            if (bullet) bullet->object().destroy();
        _bullets.clear();
    }
    // Those in use.
    template <class Act> void each(Act act) const {
        for (const engine::Ref<Bullet>& bullet : _bullets)
            if (bullet && bullet->IsGameObjectDirty()) act(*bullet);
    }
    int inUse() const {
        int count = 0;
        each([&count](Bullet&) { ++count; });
        return count;
    }
    size_t size() const { return _bullets.size(); }
    // Whether one of those in use is like that.
    template <class Is> bool any(Is is) const {
        for (const engine::Ref<Bullet>& bullet : _bullets)
            if (bullet && bullet->IsGameObjectDirty() && is(*bullet)) return true;
        return false;
    }

private:
    std::vector<engine::Ref<Bullet>> _bullets;
};

}  // namespace Game
