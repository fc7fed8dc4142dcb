#pragma once
#include "engine/prelude.h"

#include <functional>
#include <vector>

namespace engine {
class Text;
}

// Lists what was won, by the numbers that the tables of prizes use: 1 gold, 2 a weapon, 3 a map, 4 a suit, and two that only this view has: 5 the
// season pass's second track, 6 trophies. It shows only; whoever opens it has granted everything.
class LevelPassRewardView : public Component {
public:
    void describe(Fields& f) override;
    // An empty title leaves the view's own.
    void OnShow(const std::vector<int>& types, const std::vector<int>& ids, bool isAdvanced,
                std::function<void()> closeCallback, const std::string& title);
    void OnCloseButonClick();

private:
    const Object* cellFor(int type, bool isAdvanced) const;

    Ref<Object> _itemParent, _closeButton;
    Ref<Text> _textTitle;
    Ref<Object> _weaponItem, _advancedItem, _normalItem;  // templates
    std::function<void()> _closeCallback;
};
