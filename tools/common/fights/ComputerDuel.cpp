#include "common/fights/ComputerDuel.h"

#include "engine/object/World.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/round/GameBegin.h"

ComputerDuel::ComputerDuel(const Settings& settings)
    : _app({.assets = "assets", .store = {}, .seed = settings.seed}),
      _match(&Object::make("GameManager").add<GameManager>()) {
    _chosen.map = settings.map;
    _chosen.player1Weapon = settings.weapons[0];
    _chosen.player2Weapon = settings.weapons[1];
    _match->duelType = Duel::DuelType::Two;
    _match->duelData = &_chosen;
    _match->startDuel();
    the<World>().load("duel");
    while (_match->IsGameReadying) _app.step();
    for (const size_t i : {0, 1}) {
        PlayerDirection& driver = *fighter(i).playerDirection;
        driver.AI = true;
        if (settings.levels[i] > 0) driver.SetAIData(settings.levels[i]);
        // No two rounds start alike.
        const Vec2 nudge(the<Random>().range(-1.0f, 1.0f), the<Random>().range(0.0f, 1.0f));
        for (Body* body : fighter(i).object().allBelow<Body>()) body->setVelocity(nudge);
    }
}

PlayerRoot& ComputerDuel::fighter(size_t i) const {
    return *GameBegin::GetInstance()->object().get<GamingPlayerManager>()->playerRoots.at(i);
}
