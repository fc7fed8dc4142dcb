#pragma once
#include "weapons/parts/StaysLit.h"

namespace Game {

enum class SummonPlace { hand, body, fist };  // hand: where the weapon is; fist: what the stick leads him by
// side: mirrored when he aims to the left; along: turned to where he aims
enum class SummonFacing { nowhere, side, along };

// A weapon whose skill calls something up that then lives its own life: a rain of spoons, a train, giant
// mitts. That lies in the template as a hidden child and says all about itself there, with clips, an
// `AreaHit`, a `Volley`, a `Glide`, a `Follower`. It is put into the scene, so it stays where it comes and is
// seen before whom it hits. The host tells where that is, so that everybody sees the same. Many of these
// weapons need no code of their own; see `src/weapons/effect/Summoners.cpp`.
class SummoningWeapon : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;

protected:
    void OnSkillStart() override;
    void SetSkillActive(bool active) override;
    virtual int chance() const;  // any number, drawn by the host
    // Seen by everybody.
    virtual void Summon(Vec2 place, Vec2 aim, int chance);
    void bringUp(Object& summoned, Vec2 place, Vec2 aim, int chance);
    Vec2 placeOfSummoned() const;

    std::vector<Ref<Object>> _objSkills;  // the second one comes from the second weapon

private:
    SummonPlace _place = SummonPlace::hand;
    SummonFacing _facing = SummonFacing::nowhere;
};

}  // namespace Game

template <> struct engine::EnumNames<Game::SummonPlace> {
    static constexpr std::pair<const char*, Game::SummonPlace> all[] = {{"hand", Game::SummonPlace::hand},
                                                                        {"body", Game::SummonPlace::body},
                                                                        {"fist", Game::SummonPlace::fist}};
};
template <> struct engine::EnumNames<Game::SummonFacing> {
    static constexpr std::pair<const char*, Game::SummonFacing> all[] = {
        {"nowhere", Game::SummonFacing::nowhere},
        {"side", Game::SummonFacing::side},
        {"along", Game::SummonFacing::along}};
};
