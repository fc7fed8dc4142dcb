#pragma once
#include "weapons/classic/TintedWeapon.h"
#include "weapons/parts/StaysLit.h"

#include "engine/draw/Sprite.h"

// A stick in the hand with a chain behind it, and a heavy one at its end. The skill whirls the first so fast
// that it becomes a wheel which hits and parries, and whips the rest round it.
class Nunchakus : public Game::StaysLit<TintedWeapon> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void OnDisarm() override;  // the chain hangs on his hand meanwhile
    void enabled() override;

protected:
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    struct Pose {
        Vec2 place;
        float degrees;
    };
    std::vector<Body*> chain() const;  // from the hand outwards
    void hangChain(Body& on, Vec2 at);

    Vec2 _chainAnchor;                    // on the stick
    float _whip = 0;                      // newton that drive the last one round the hand
    float _whipSpeed = 10;                // units a second at which that is enough
    std::vector<Ref<Object>> _objChains;  // between the two; they and the heavy one stay when he is disarmed
    Ref<Body> _objOtherNunchaku;          // the heavy one
    Ref<Sprite> _nomalSprites;            // the first one
    std::vector<Pose> _curl;              // of the chain when a round begins
};
