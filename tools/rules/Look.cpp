/*
 * Checks how duel prefabs look: the paint and the drawing order of particles around weapons, and
 * faces whose pupils are separate drawings. Each rule loads its prefab, walks it with hidden parts
 * included, and logs what it finds without changing anything.
 */
#include "common/assets/AssetRule.h"
#include "engine/assets/Style.h"
#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"
#include "engine/widgets/Image.h"

#include <algorithm>

namespace {

// Clouds of this paint around a weapon look like flesh, and nobody bleeds here.
const AssetRule weapons("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    const Object* weapon = resources().prefab(file.path);
    const Color* flesh = the<Style>().color("paints.red_light");
    if (!weapon || !flesh) return;
    // Alpha is set to 1 before the comparison, so a faded cloud of an opaque paint still matches
    // it.
    const auto isFlesh = [&](const Color& color) { return color.withAlpha(1) == *flesh; };
    for (const Particles* cloud : weapon->allBelow<Particles>(Hidden::include))
        if (isFlesh(cloud->startColor) || std::ranges::any_of(cloud->colors, isFlesh))
            logError("{}: the particles of \"{}\" look like flesh: paint them otherwise", file.file,
                     cloud->object().name());
});

// In a heap one must see who is hit, and by whom.
const AssetRule behind("Prefabs/Duel/Weapons/*.json", [](const AssetFile& file) {
    constexpr int fighters = 100;
    const Object* weapon = resources().prefab(file.path);
    if (!weapon) return;
    for (const Particles* cloud : weapon->allBelow<Particles>(Hidden::include)) {
        // A cloud without a picture gets an empty path, which equals neither of the two names
        // below and so passes.
        const std::string picture = cloud->picture ? cloud->picture->path() : "";
        if (cloud->order() >= fighters &&
            (picture == "Pictures/Effects/cloud" || picture == "Pictures/Effects/hit"))
            logError("{}: the particles of \"{}\" hide the fighters: their order must be below {}", file.file,
                     cloud->object().name(), fighters);
    }
});

// Eyes are drawn blank, as their pupils are loose. Those that are screwed up need none.
bool hasBlankEyes(const Picture* picture) {
    constexpr std::string_view faces = "Pictures/Fighter/face/";
    if (!picture || !picture->path().starts_with(faces)) return false;
    const std::string name = picture->path().substr(faces.size());
    return name != "pupil" && name != "lids" && name != "hurt";
}

// Runs once for Sprite and once for Image; pupils of the one kind don't count for a face of the
// other.
template <class Drawing> void pupilsIn(const AssetFile& file, const Object& whole) {
    const auto isPupil = [](const Drawing* drawing) {
        return drawing->picture && drawing->picture->path() == "Pictures/Fighter/face/pupil";
    };
    for (const Drawing* face : whole.allBelow<Drawing>(Hidden::include)) {
        if (!hasBlankEyes(face->picture)) continue;
        // Pupils may lie beside the face instead of below it, so the search starts at its parent,
        // or at the face itself if it has none.
        const Object* head = face->object().parent() ? face->object().parent() : &face->object();
        if (std::ranges::count_if(head->template allBelow<Drawing>(Hidden::include), isPupil) < 2)
            logError("{}: the eyes of \"{}\" have no pupils", file.file, face->object().name());
    }
}

const AssetRule faces("Prefabs/*.json", [](const AssetFile& file) {
    const Object* whole = resources().prefab(file.path);
    if (!whole) return;
    pupilsIn<Sprite>(file, *whole);
    pupilsIn<Image>(file, *whole);
});

}  // namespace
