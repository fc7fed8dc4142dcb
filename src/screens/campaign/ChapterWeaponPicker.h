#pragma once
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "screens/campaign/ChapterDialog.h"

class SlotPicker;

// Before each level: three of the player's weapons, of which he takes one. The match stands still until then.
// Whoever opened it hides it after the choice, and shows it again for the next level.
class ChapterWeaponPicker : public ChapterDialog, public IChapterWeaponPicker {
public:
    void describe(Fields& f) override;
    void enabled() override;

    void RandomWeapon() override;  // with fewer weapons than cards, as many cards as there are weapons
    void OnClickSelected(int index);

private:
    void choose(size_t card);
    void report(int chosen, std::vector<int> others) const;

    std::vector<Ref<SlotPicker>> slots;
    Ref<Text> _txtLevel;
    std::vector<int> _offered;  // by card
};
