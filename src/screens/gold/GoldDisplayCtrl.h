#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

namespace Gold {

// The player's gold, for views that have no toolbar. While money buys things it also leads to the shop.
class GoldDisplayCtrl : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void refresh(int g) { gold->set(std::to_string(g)); }
    void btnBuy();

private:
    Ref<Text> gold;
    Ref<Object> button, objAdd;
};

}  // namespace Gold
