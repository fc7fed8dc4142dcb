#pragma once
#include "screens/collections/PackView.h"

namespace Pack {

// A board of suits. One is picked in every mode.
class SkinPackView : public PackView {
public:
    void created() override;

protected:
    PackItemType type() const override { return PackItemType::Skin; }
    bool isChoice() const override { return true; }
    int pool() const override;
    int stored() const override;
    RedDot& redDot() const override;
};

}  // namespace Pack
