/*
 * Carries out the getting of a locked thing by gold or by videos, with its reports. A caller pays
 * or adds a video, and shows the dialog of the win when that returns true. Ownership and gold are
 * asked anew each time and not kept in the Purchase.
 */
#include "screens/collections/Purchase.h"

#include "profile/economy/GoldManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/economy/SkinManager.h"
#include "screens/gold/GoldVideoView.h"

using Gold::GoldManager;
using Item::ItemManager;

namespace Pack {

using Events::Buying;

bool Purchase::isAffordable() const {
    return GoldManager::getInstance().getGold() >= all().price(id);
}

void Purchase::refuse() const {
    UI::GoldVideoView::tellOfTooLittleGold();
    Events::tried(type, id, Buying::tooLittleGold, place);
}

bool Purchase::pay() const {
    if (all().isOwned(id) || !isAffordable()) return false;
    // The price is taken before the unlock, so the gold charged doesn't depend on what unlock
    // changes.
    const int cost = all().price(id);
    Events::tried(type, id, Buying::forGold, place);
    all().unlock(id);
    GoldManager::getInstance().minusGold(cost);
    Events::paid(type, id);
    Events::won(type, id, place);
    return true;
}

bool Purchase::addVideo() const {
    // Ownership is asked twice: an owned thing gets no further video, and addVideo may have just
    // completed the count. True means that it is owned now.
    if (!all().isOwned(id)) all().addVideo(id);
    if (!all().isOwned(id)) return false;
    Events::tried(type, id, Buying::forVideos, place);
    Events::won(type, id, place);
    return true;
}

void Purchase::showWon(Object* parent, std::function<void()> onAccepted,
                       std::function<void()> onClosed) const {
    // onClosed isn't used for a suit, so a caller has to be able to finish in onAccepted alone.
    if (type == PackItemType::Skin)
        return Skin::SkinManager::getInstance().OnShowGetSkinDialog(parent, id, id, std::move(onAccepted));
    ItemManager& items = ItemManager::getInstance();
    items.OnShowGetItemDialog(parent, items.GetItemDatas(ItemManager::Type::Weapon, id, 0), true, "",
                              std::move(onAccepted), std::move(onClosed));
}

}  // namespace Pack
