#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"

// The picture of a tier of divisions, from Crumb to Fridge. The template "Prefabs/UI/Rank/TierBadge" knows
// them all.
class TierBadge : public Component {
public:
    void describe(Fields& f) override { f("rankIcons", rankIcons); }
    void show(int idDivision);  // from 1

private:
    std::vector<const Picture*> rankIcons;
};
