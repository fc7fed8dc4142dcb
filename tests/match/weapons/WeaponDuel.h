#pragma once
#include "common/TestApp.h"
#include "common/fights/Ring.h"
#include "engine/object/World.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "match/weapons/NewWeaponManager.h"

// Two fighters far apart, the first with a weapon and a stick that the test pushes.
struct WeaponDuel {
    explicit WeaponDuel(int id = 0, int fighters = 2)
        : ring({.fighters = std::vector<std::string>(static_cast<size_t>(fighters), "Prefabs/Fighter")}) {
        if (id) give(id);
    }
    template <class T = Game::NewWeaponBase> T& give(int id, int player = 1) {
        Ref<Game::NewWeaponBase>& held = weapons.at(static_cast<size_t>(player));
        held = static_cast<Game::NewWeaponBase*>(manager.ActivePlayerWeapon1(id, player, {}));
        return dynamic_cast<T&>(*held);
    }
    Object& weapon(int player = 1) const { return weapons.at(static_cast<size_t>(player))->object(); }
    // What the weapon has put beside itself or into the scene.
    Object* find(std::string_view path) const {
        if (Object* beside = ring.fighter().object().find(path)) return beside;
        const size_t slash = path.find('/');
        for (Object* thing : the<World>().roots())
            if (thing->name() == path.substr(0, slash))
                return slash == path.npos ? thing : thing->find(path.substr(slash + 1));
        return nullptr;
    }
    bool shows(const char* child) const { return weapon().find(child)->isShown(); }
    void push(Vec2 way = {0.25f, 0}) {
        ring.stick().pushed = way;
        ring.steps(1);
    }
    void letGo() { push({}); }
    // The weapon is ready after this.
    void untilReady() { ring.steps(101); }
    // The weapon's skill, when it is ready.
    void useSkill(Vec2 way = {0.25f, 0}) {
        push(way);
        letGo();
    }
    // What weapons have sent out and can be seen.
    template <class Bullet> static std::vector<Bullet*> sentOut() {
        std::vector<Bullet*> all;
        for (Object* thing : the<World>().roots())
            if (auto* bullet = thing->get<Bullet>(); bullet && thing->isShown()) all.push_back(bullet);
        return all;
    }
    // Puts the second fighter so many units before the first.
    void bringFoe(float away) {
        const float now =
            ring.fighter(1).tranBodyUpper->position().x - ring.fighter().tranBodyUpper->position().x;
        ring.fighter(1).corpsDeAutreStick->teleportGroup({away - now, 0});
    }
    float health(size_t fighter) const { return ring.fighter(fighter).barre->Hp; }
    float place(size_t fighter) const { return ring.fighter(fighter).tranBodyUpper->position().x; }
    // Steps until it is so; as many as `most` when it never comes.
    template <class Is> int stepsUntil(Is is, int most = 1000) {
        int steps = 0;
        for (; steps < most && !is(); ++steps) ring.steps(1);
        return steps;
    }

    Ring ring;
    Game::NewWeaponManager& manager = Game::NewWeaponManager::instance();
    std::array<Ref<Game::NewWeaponBase>, 5> weapons;
};
