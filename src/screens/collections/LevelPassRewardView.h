#pragma once
#include "engine/prelude.h"

#include <functional>
#include <vector>

namespace engine {
class Text;
}
enum class LevelPassType;

// Lists what was won. It shows only; whoever opens it has granted everything.
class LevelPassRewardView : public Component {
public:
    void describe(Fields& f) override;
    // An empty title leaves the view's own.
    void OnShow(const std::vector<LevelPassType>& types, const std::vector<int>& ids, bool isAdvanced,
                std::function<void()> closeCallback, const std::string& title);
    void OnCloseButonClick();

private:
    const Object* cellFor(LevelPassType type, bool isAdvanced) const;

    Ref<Object> _itemParent, _closeButton;
    Ref<Text> _textTitle;
    Ref<Object> _weaponItem, _advancedItem, _normalItem;  // templates
    std::function<void()> _closeCallback;
};
