#include "weapons/effect/Spear.h"

#include "match/state/paint.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Volley.h"

namespace Game {

namespace {
const Registered<Spear> registered("Spear");
const OnlineWeapon<Spear> online("NetworkSpear", {{"Summon", "RPCSkillActive"},
                                                  {"SetReadyEffectActive", "RPCReadyEffectActive"}});
}  // namespace

void Spear::describe(Fields& f) {
    SummoningWeapon::describe(f);
    f("_spearSpriteRenderer", _spearSpriteRenderer);
}

void Spear::SetWeaponColor(Color color, int) {
    _spearSpriteRenderer->color = paintOf(color);
    for (const Ref<Object>& summoned : _objSkills)
        for (const Volley* rows : summoned->all<Volley>())
            for (const Ref<Object>& candle : rows->things()) paintLikeItself(*candle);
}

void Spear::paintLikeItself(Object& candle) const {
    for (Sprite* part : candle.allBelow<Sprite>(Hidden::include))
        if (part->object().name() == _spearSpriteRenderer->object().name())
            part->color = _spearSpriteRenderer->color;
}

}  // namespace Game
