#pragma once
#include "match/effects/RepeatedEffect.h"
#include "weapons/parts/SummoningWeapon.h"

#include "engine/draw/Sprite.h"

namespace Game {

enum class DuelCardType { Healing, MagicCircle, Round };

// Cooks one of three dishes. Which one comes next floats over its fighter's head as soon as it is ready.
class DuelDisk : public SummoningWeapon {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override { TimedSkill::ResetWeapon(); }  // the card hides
    void DrawCard();

protected:
    void OnSkillStart() override;
    int chance() const override { return static_cast<int>(_duelCardType); }
    void Summon(Vec2 place, Vec2 aim, int chance) override;

private:
    void SetType(int index);

    // By the type of the card, like the dishes.
    std::vector<const Picture*> _spriteCards;
    std::vector<const Sound*> _skillAudio;
    Ref<Sprite> _spriteCard;
    DuelCardType _duelCardType = DuelCardType::Healing;
};

// Gives the fighter it belongs to some health in each step.
class DuelHealing : public Component {
public:
    void describe(Fields& f) override { f("healing", _healing); }
    void step() override;

private:
    float _healing = 0.002f;  // parts of a full health bar
};

// Bursts at whatever it touches first.
class DuelDestroyRound : public Component {
public:
    void describe(Fields& f) override { f("_destroyEffect", _destroyEffect.original); }
    void enabled() override { _hide = false; }
    void destroyed() override { _destroyEffect.destroy(); }
    void triggerEnter(Collider& other) override;
    void step() override;

private:
    RepeatedEffect _destroyEffect;
    bool _hide = false;
};

}  // namespace Game
