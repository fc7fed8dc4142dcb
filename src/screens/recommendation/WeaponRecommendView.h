#pragma once
#include "engine/prelude.h"

#include <functional>
#include <vector>

// Between two rounds: the weapons that the player has enough gold for. He buys one, which he may take into
// the next round, or none. The match waits meanwhile, and is told once when the view has gone.
class WeaponRecommendView : public Component {
public:
    void describe(Fields& f) override;
    void destroyed() override;
    void OnShow(const std::vector<int>& lockWeaponList, std::function<void()> callback);
    void OnCloseButtonClick();

private:
    void showFirst(int count);
    void press(int id, const Ref<Object>& button);
    void buy(int id);
    void OnItemClick(int id, bool isUse);  // the dialog of the bought weapon has closed
    void close(int bought);

    Ref<Object> _itemParent, _itemPrefab;
    std::function<void()> closeCallback;
    bool isBuyClick = false;  // a buy is under way
};
