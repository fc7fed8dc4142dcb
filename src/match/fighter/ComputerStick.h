#pragma once
#include "engine/prelude.h"

// What a computer does with his stick. It points at his enemy, and every half second he draws how he bends
// that, whether he walks there, and whether he lets go of it for a moment, which fires his weapon. His level
// weighs the draw.
class ComputerStick {
public:
    // Bends that outweigh the way to his enemy, whose length is 1.
    static constexpr float aside = 10, upright = 30;

    struct Weights {
        int R_Cherche = 0, R_Random = 0, R_Shield = 0, R_Jump = 0, R_Rienfaire = 0;
        int R_Ability = 0;  // of 100, to let go
    };

    void SetAIData(int level);  // 1 to 9
    void OriginalAILogic();     // draws
    void hold(Vec2 bend);       // does this, whatever he has drawn

    Vec2 bent(Vec2 wanted) const { return (wanted + Vec2(Devx, Devy)).normalized() * ability; }
    void steered() { ability = 1; }  // he lets go for one step
    bool walks() const { return PauseCherche > 0; }

    int Level() const { return _level; }
    const Weights& weights() const { return _weights; }
    Vec2 bend() const { return {Devx, Devy}; }

private:
    int _level = 0;
    Weights _weights;
    float Devx = 0, Devy = 0;
    float PauseCherche = 1;  // 0: he stands still
    float ability = 1;       // 0: he has let go
};
