#include "common/assets/AssetRule.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/weapons/INewWeaponBullet.h"

namespace {

// What a weapon sends out, an `INewWeaponBullet`, lays itself and all below it on its fighter's layer.
const AssetRule weapons("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    const Object* made = resources().prefab(file.path);
    if (!made) return;
    const int nobodys = the<Layers>().number("default");
    for (const Collider* collider : made->allBelow<Collider>(Hidden::include)) {
        const Object& part = collider->object();
        if (part.layer() == nobodys && !part.getAbove<Game::INewWeaponBullet>())
            logError("{}: \"{}\" lacks its \"layer\", so its {} touches its own bearer: \"arme\" for what "
                     "strikes, "
                     "\"SolBleu\" for what is thrown",
                     file.file, part.name(), collider->className());
    }
});

}  // namespace
