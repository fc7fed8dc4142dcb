#pragma once
#include "screens/collections/PackEvents.h"

#include <functional>

namespace Pack {

// The steps by which a locked weapon or suit becomes the player's, the same at every place that offers one.
// Only the reports differ.
//
//     if (!purchase.isAffordable()) return purchase.refuse();
//     if (purchase.pay()) purchase.showWon(parent, onAccepted, onClosed);
struct Purchase {
    const Collection& all() const { return Collection::of(type); }
    bool isAffordable() const;
    void refuse() const;    // for lack of gold, with the way to some more
    bool pay() const;       // false, and nothing happens, when it is his already or too dear
    bool addVideo() const;  // one was watched for it; whether it is his now
    void reportNoVideo() const { Events::tried(type, id, Events::Buying::noVideo, place); }
    // In a dialog of its own. That of a suit can only be accepted.
    void showWon(Object* parent, std::function<void()> onAccepted, std::function<void()> onClosed) const;

    PackItemType type = PackItemType::Weapon;
    int id = 0;
    Events::Place place = Events::Place::dialog;
};

}  // namespace Pack
