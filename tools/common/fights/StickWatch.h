#pragma once
#include "engine/prelude.h"

#include "common/fights/Handling.h"

class Hands;
class PlayerRoot;
namespace Game {
class NewWeaponBase;
}

// Holds what a stick tells the game against what its player wants: who turns round has not let go, who lets
// go has aimed where he held it or was about to, and no skill begins before that.
class StickWatch : public Component {
public:
    void watch(const PlayerRoot& fighter, const Hands& hands, Handling& counted);
    void rest() { _hands = nullptr; }
    void step() override;

private:
    enum class Meant { nothing, turn, aim };
    void heed();
    void judge(Vec2 told);
    void end(bool asMeant);
    void watchSkill();

    Ref<const PlayerRoot> _fighter;
    Ref<const Game::NewWeaponBase> _weapon;
    const Hands* _hands = nullptr;
    Handling* _counted = nullptr;
    Meant _meant = Meant::nothing;
    int _changes = 0;  // of his mind that are known
    Vec2 _held, _way;  // where his fingers were last, and what he means now
    int _holds = 0;    // steps for which he has meant to push it, up to the last one
    int _apart = 0;    // pictures between his fingers, as the last step knew it
    Vec2 _told;        // the last that was not zero
    // The skill was used, and is not ready yet. One whose time has run out unused is spent as well, but
    // nobody has fired it.
    bool _isSpent = false;
    bool _isArmed = false;
};
