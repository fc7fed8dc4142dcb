#pragma once
#include "weapons/classic/ClassicWeapon.h"
#include "weapons/classic/Networkdisemblr.h"
#include "weapons/parts/OnlyStickWaits.h"

// A lance for both hands that points where he aims. Its skill throws a ring of streamers, always the same
// one, which binds whom it meets. It has no id, so nobody can choose it; `handOut` gets its template's path.
class Lancier : public Game::OnlyStickWaits<ClassicWeapon<>> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void startRound() override;
    void OnSkillStart() override;

private:
    void Throw(Vec2 from, Vec2 way);
    void OnBound(PlayerRoot& fighter);
    void ShowDisemblrEffect(int playerIndex);

    Ref<Networkdisemblr> Montagne;
    float _impulse = 25;    // newton seconds
    Ref<Object> EffetLier;  // on who is bound; it hides by itself
};
