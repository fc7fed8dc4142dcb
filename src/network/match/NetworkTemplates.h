#pragma once
#include "engine/prelude.h"

#include <string>
#include <unordered_map>

// The templates of everything that a match over the network makes. There are no files for them: each is a
// copy of the one for duels on one device, with the twins of its components beside them, and with `Streamed`
// on all that only the host moves. They have paths of their own, and whoever asks for such a path gets one:
//
//     Prefabs/NetworkWeapon/NetworkLaserGun/LaserGun   from   Prefabs/Duel/Weapons/LaserGun/LaserGun
//     Prefabs/NetworkMap/Map_3                         from   Prefabs/Map/Map_3
//     Prefabs/Network/NetworkFighter                   from   Prefabs/Fighter
class NetworkTemplates {
public:
    static std::string pathFor(const std::string& local);  // empty for what has no place on the network
    // The paths of all that comes out of a template in the end: the bullets of a gun, the ball and then the
    // creature that is in it.
    static std::vector<std::string> madeBy(const std::string& local);

    std::unique_ptr<Object> make(const std::string& path);
    const Object* twinOf(const Object& local) const;  // of one that was made; throws for others

private:
    std::unordered_map<const Object*, std::string> _twins;  // by the usual template: the path
};
