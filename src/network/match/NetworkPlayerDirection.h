#pragma once
#include "match/fighter/PlayerDirection.h"
#include "network/match/Twin.h"

// The networked side of a fighter's driver, which runs on the host. Others see his charge, to which side he
// is steered, and whether he has ground to jump from. On his player's device the jump and shield buttons act
// on this one, and it asks the host.
class NetworkPlayerDirection : public TwinOf<PlayerDirection>, public IPlayerDirection {
public:
    void wire(Wire& w) override;
    void step() override;

    float ShieldCDTime() const override { return local().ShieldCDTime(); }
    float GetDirectionX() const override { return local().GetDirectionX(); }
    void SetColTime(int time) override { local().SetColTime(time); }
    int GetColTime() const override { return local().GetColTime(); }
    bool canJump() const override { return local().canJump(); }
    bool canShield() const override { return local().canShield(); }
    void TakeJump() override { command(&NetworkPlayerDirection::CmdTakeJump); }
    void TakeShiled() override { command(&NetworkPlayerDirection::CmdTakeShiled); }
    void ClearAbilityBarre() override { local().ClearAbilityBarre(); }

private:
    void CmdTakeJump();
    void CmdTakeShiled() {
        if (canShield()) local().TakeShiled();
    }
    void UpdateAbilityBarreColor();
    void sideChanged();

    Synchronised<float> lol;
    Synchronised<int> _side;  // -1 left, 1 right, 0 when he is not steered
    // Elsewhere his feet follow the host's, and touch nothing anew while he stands still.
    Synchronised<bool> _hasGround;
    long _nextJump = 0;  // step
};
