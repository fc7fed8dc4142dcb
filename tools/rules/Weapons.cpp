#include "common/assets/AssetRule.h"
#include "engine/draw/Hiding.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/weapons/INewWeaponBullet.h"
#include "match/weapons/SolidWhenFree.h"
#include "weapons/parts/LeavesHand.h"
#include "weapons/parts/Volley.h"
#include "weapons/projectile/ChargedSkill.h"

namespace {

// What the template sets in the first component of this class, or leaves as it is.
double number(const Object& made, std::string_view component, std::string_view field) {
    for (Component* one : made.allBelow<Component>(Hidden::include)) {
        if (one->className() != component) continue;
        Fields fields(one);
        one->describe(fields);
        if (const Field* found = fields.find(field)) return found->type->write(found->in(one)).asNumber();
    }
    logError("{} has no {}.{} to compare with", made.name(), component, field);
    return 0;
}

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

const AssetRule thrown("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    const Object* made = resources().prefab(file.path);
    if (!made) return;
    for (const auto* thrown : made->allBelow<Game::LeavesHand>(Hidden::include))
        if (!thrown->object().get<Game::SolidWhenFree>())
            logError("{}: \"{}\" comes back to a hand, so it needs a SolidWhenFree", file.file,
                     thrown->object().name());
});

// ---- numbers that must agree, though they stand apart

struct Number {
    const char *file, *component, *field;
    double value() const {
        const Object* made = resources().prefab(std::string("Prefabs/Duel/Weapons/") + file);
        return made ? number(*made, component, field) : 0;
    }
};

enum class Must { equal, stayBelow };

const struct {
    Number number;
    Must must;
    Number other;
    double times;  // the other one
    const char* why;
} pairs[] = {
    {{"MagicCard/BlueCard", "StraightBullet", "_destroyTime"},
     Must::stayBelow,
     {"MagicCard/MagicCard", "MagicCard", "_fireInterval"},
     2,
     "the same card is dealt again then"},
    {{"MagicCard/GreenCard", "StraightBullet", "_destroyTime"},
     Must::stayBelow,
     {"MagicCard/MagicCard", "MagicCard", "_fireInterval"},
     2,
     "the same card is dealt again then"},
    {{"AmethystWand/Pucker", "HideAfter", "seconds"},
     Must::equal,
     {"AmethystWand/AmethystWand", "AmethystWand", "_lessenTime"},
     1,
     "he looks sour while he is small"},
    {{"Rocket/Sooty", "HideAfter", "seconds"},
     Must::equal,
     {"Rocket/Rocket", "Rocket", "_dizzyTime"},
     1,
     "he looks sooty while he is dizzy"},
    {{"SpiderHand/SpiderHand", "HideAfter", "seconds"},
     Must::equal,
     {"SpiderHand/SpiderHand", "SpiderSilk", "cowTime"},
     1,
     "the parcel is seen while he is wrapped up"},
    {{"Lancier/Lancier", "HideAfter", "seconds"},
     Must::equal,
     {"Lancier/Lancier", "Networkdisemblr", "_bindTime"},
     1,
     "the streamers are seen while he is bound"},
    {{"DeathNote/DeathNote", "DeathNoteApple", "_maxShotTime"},
     Must::equal,
     {"DeathNote/DeathNote", "DeathNote", "_stateTime"},
     1,
     "the honey counts down what the skill lasts"},
};

const AssetRule agreeing("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    for (const auto& pair : pairs) {
        if (!file.path.ends_with(pair.number.file)) continue;
        const double is = pair.number.value(), limit = pair.other.value() * pair.times;
        if (pair.must == Must::equal ? is == limit : is < limit) continue;
        logError("{}: {}.{} is {}, but must {} {}, as {}.{} says: {}", file.file, pair.number.component,
                 pair.number.field, is, pair.must == Must::equal ? "be" : "stay below", limit,
                 pair.other.component, pair.other.field, pair.why);
    }
});

const AssetRule charged("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    const Object* made = resources().prefab(file.path);
    const auto* weapon = made ? made->get<Game::ChargedSkill>() : nullptr;
    if (!weapon) return;
    const auto seconds = [&](const char* field) { return number(*made, weapon->className(), field); };
    const double beside = seconds("_stateCD") - seconds("_stateTime");
    const double shortest = std::min(seconds("gameStartCDTime"), beside > 0 ? beside : seconds("_waitTime"));
    if (seconds("_accumulateCD") > shortest)
        logError("{}: it charges for longer than it cools down: {} s", file.file, shortest);
});

// What comes after its volley was hidden is never seen.
const AssetRule volleys("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    const Object* made = resources().prefab(file.path);
    if (!made) return;
    for (const HideAfter* end : made->allBelow<HideAfter>(Hidden::include)) {
        const Object& part = end->object();
        if (part.get<Game::Volley>() && number(part, "Volley", "seconds") > static_cast<double>(end->seconds))
            logError("{}: \"{}\" hides before its volley is over", file.file, part.name());
    }
});

}  // namespace
