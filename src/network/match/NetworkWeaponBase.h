#pragma once
#include "match/controls/IWeapon.h"
#include "match/weapons/NewWeaponBase.h"
#include "network/match/Twin.h"

// The networked side of any weapon. The player who holds it presses the skill button on his own device; this
// asks the host for the skill. A weapon needs one line beside its `Registered`:
//
//     const OnlineWeapon<BaseBallBat> online("NetworkBaseBallBat");
//
// Others name their calls on the wire, or have a class for what differs, derived from NetworkWeapon<Rocket>:
//
//     const OnlineWeapon<LaserGun> online("NetworkLaserGunB", {{"PlayShot", "RPCPlayShootAudio"}});
//     const OnlineWeapon<Rocket, NetworkRocket> online("Game.NetworkRocket");
class NetworkWeaponBase : public IWeapon {
public:
    static const Twin::Names& usualNames();
};

template <class Weapon> class NetworkWeapon : public TwinOf<Weapon>, public NetworkWeaponBase {
public:
    void wire(Wire& w) override {
        TwinOf<Weapon>::wire(w);
        w.commandByName("TakeSkill()", [](Networked& self, std::span<const Value>) {
            Weapon& asked = dynamic_cast<NetworkWeapon&>(self).local();
            asked.arm();
            asked.TakeSkill();
        });
    }
    void TakeSkill() override { this->commandByName("TakeSkill", {}); }
    void SetControllerType() override { this->local().SetControllerType(); }
};

template <class Weapon, class Its = NetworkWeapon<Weapon>> class OnlineWeapon : public Online<Weapon, Its> {
public:
    explicit OnlineWeapon(const char* name, Twin::Names names = {})
        : Online<Weapon, Its>(name, withUsual(std::move(names))) {}

private:
    static Twin::Names withUsual(Twin::Names names) {
        names.insert(NetworkWeaponBase::usualNames().begin(), NetworkWeaponBase::usualNames().end());
        return names;
    }
};
