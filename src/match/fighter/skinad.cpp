#include "match/fighter/skinad.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/Equilibre.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/state/paint.h"

namespace {
const Registered<skinad> registered("skinad");
constexpr int passing = 20;  // the layer of parts that meet nothing but scenery
constexpr int perTouch = 20, tooMany = 70;
}  // namespace

void skinad::describe(Fields& f) {
    f("Desactive", Desactive)("AIAllBody", AIAllBody)("_shade", _shade);
}

void skinad::firstRun() {
    takeColor();
    if (const PlayerRoot* fighter = object().getAbove<PlayerRoot>())
        for (Equilibre* balance : fighter->object().allBelow<Equilibre>(Hidden::include))
            _equilibreList.emplace_back(balance);
}

// Without a match, as in a picture of the template alone, he keeps the template's colour.
void skinad::takeColor() {
    using enum Duel::DuelType;
    const GameManager* match = GameManager::Instance();
    if (!match || match->duelType == TeamBattle || match->duelType == NetworkTwo) return;
    SetColor((Player1 ? match->player2Suit : match->player1Suit).getSkinColor());
}

void skinad::SetColor(Color color) {
    if (Sprite* sprite = object().getBelow<Sprite>(Hidden::include))
        sprite->color = paintOf(color) * Color{_shade, _shade, _shade, 1};
}

void skinad::SetEquilibreStun(float value) {
    for (const Ref<Equilibre>& balance : _equilibreList)
        if (balance) balance->stun += value;
}

void skinad::collisionEnter(const Collision& c) {
    if (TeamBattleManager::isBodyLayer(c.otherObject().layer())) {
        if (layer == 0) layer = object().layer();
        invincib += perTouch;
        if (invincib >= tooMany) object().setLayer(passing);
    }
    if (c.otherObject().hasTag("arme")) SetEquilibreStun(c.relativeVelocity.length() * 3 + 100);
}

void skinad::step() {
    if (invincib >= 0 && --invincib == 0) slipThrough();
    if (Desactive > 0) --Desactive;
    if (Desactive == 0 && AIAllBody) AIAllBody->hide();
}

void skinad::passUntilFree() {
    layer = _originalLayer;
    invincib = 1;
    object().setLayer(passing);
}

// Turning solid inside another fighter would lock the two together, so it waits until it is free.
void skinad::slipThrough() {
    if (object().layer() != layer && insideAnother()) invincib = 1;
    else object().setLayer(layer);
}

bool skinad::insideAnother() const {
    const Collider* own = object().get<Collider>();
    if (!own) return false;
    const Layers& layers = the<Layers>();
    ContactFilter fighters{.useMask = true, .mask = 0, .triggers = false};
    for (const auto& set : TeamBattleManager::playerLayerDic)
        for (const int other : {set.body, set.weapon})
            if (layers.meet(layer, other)) fighters.mask |= layers.mask(other);
    return !the<Physics>().overlapping(*own, fighters).empty();
}
