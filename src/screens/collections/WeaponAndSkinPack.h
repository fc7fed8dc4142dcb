#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/prelude.h"
#include "profile/progression/DuelType.h"

#include <array>
#include <optional>
#include <vector>

namespace engine {
class ClipPlayer;
class Text;
class Toggle;
}  // namespace engine
namespace Duel {
class IDuelData;
}

namespace Pack {

enum class PackItemType;
class PackView;
class SkinPackView;
class WeaponPackView;

// The weapons and suits of both fighters on a mode's page. Each side has two tabs; one that is switched on
// slides that side's board in, over the fighter. A page embeds the template, binds the two events to its own
// operations, and calls `init` whenever it is shown:
//
//     {"from": "Prefabs/UI/Pack/WeaponAndSkinPack", "components": {"WeaponAndSkinPack": {
//         "chooseWeaponEvent": "chooseWeaponEvent", "chooseSkinEvent": "chooseSkinEvent",
//         "_objLeftPlayer": "left", "_objRightPlayer": "right", "_objMatch": "go", "_objMap": "map"}}}
class WeaponAndSkinPack : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;

    void init(Duel::IDuelData* duelData);  // the page's record, which it goes on to own
    void OnLeftWeaponClick();
    void OnLeftSkinClick();
    void OnRightWeaponClick();
    void OnRightSkinClick();
    void OnLeftCloseButtonClick();
    void OnRightCloseButtonClick();

    Duel::DuelType duelType = Duel::DuelType::One;  // set before `init`
    // Whether it is the left fighter's, and the weapon or suit; 0 is the surprise. Also raised with what the
    // page had stored, when a board opens.
    BoundEvent<bool, int> chooseWeaponEvent, chooseSkinEvent;
    std::vector<Ref<Toggle>> pickers;              // left weapons, left suits, right weapons, right suits
    std::vector<Ref<WeaponPackView>> weaponPacks;  // left, right

private:
    void switchTo(size_t side, PackItemType type);
    void open(size_t side, PackItemType type);
    void close(size_t side);
    void slide(size_t side, const char* clip);
    void CheckHideUI();
    void showTitles();
    void showNewMarks();
    PackView& view(size_t side, PackItemType type) const;
    Toggle& picker(size_t side, PackItemType type) const;

    // By side, left first.
    std::vector<Ref<ClipPlayer>> boardAnimates;
    std::vector<Ref<SkinPackView>> skinPacks;
    std::array<std::optional<PackItemType>, 2> _open;
    Ref<Text> _leftTitle, _rightTitle;

    // What the page has around, all of them optional. An open board hides the fighter behind it, and the
    // start and the map with him.
    Ref<Object> _objLeftPlayer, _objRightPlayer, _objMatch, _objMap;
    Ref<Object> _newWeapon, _newSkin;  // marks on the left tabs
};

}  // namespace Pack
