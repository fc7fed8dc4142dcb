#pragma once
#include "screens/collections/PackItem.h"

#include "engine/object/BoundEvent.h"
#include "profile/progression/DuelType.h"

namespace engine {
class ToggleGroup;
}  // namespace engine
namespace Duel {
class IDuelData;
}
class DiscordNameItem;
class RedDot;
class ScrollHint;

namespace Pack {

// One side's board of weapons or of suits: first the surprise, then what is owned, then what is locked. A
// pick is told to the page through `packChooseEvent`, and only there it is kept. The board follows what is
// unlocked anywhere in the game. Its cells are made when it is first seen, since a page has four boards and
// most are never opened.
class PackView : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;

    void init(Duel::IDuelData* duelData) { _duelData = duelData; }
    void show();
    void sync();  // picks what the page's record holds
    void selectItem(int index);
    PackItem* getPackItem(int index) const;
    void RefreshRandom();  // whose surprises the cells switch

    Duel::DuelType duelType = Duel::DuelType::One;
    bool isLeft = true;
    BoundEvent<bool, int> packChooseEvent;  // left side?, its pick; 0 is the surprise

    // Rolls through the whole board once, to show how much there is. The first touch stops it.
    void DoScrollerTween();

protected:
    virtual PackItemType type() const = 0;
    virtual bool isChoice() const = 0;   // else it only shows what is owned
    virtual int pool() const = 0;        // where this side's surprises come from; below 0: nowhere
    virtual int stored() const = 0;      // the pick in the page's record; below 0: none
    virtual RedDot& redDot() const = 0;  // stays off while the player looks at the board

    void itemUnlocked(int index);
    void itemVideo(int index);
    Duel::IDuelData* duelData() const { return _duelData; }
    int teamPlace() const;  // the one that this side of the team battle's page shows, 0 to 3

private:
    void createItems();
    void createItem(int index);
    void moveToOwned(PackItem& item);
    void selected(int index, bool isOn, bool isLock);
    void openLocked(int index);
    void editPool(bool isEdited);
    void lookAt(int index);
    void tell();  // at the foot: what is looked at, and what it does
    void showCredit();
    const Collection& all() const { return Collection::of(type()); }
    bool isWifi() const { return duelType == Duel::DuelType::NetworkTwo; }

    Ref<Object> container, _packItem;
    Ref<ToggleGroup> toggleGroup;
    Ref<ScrollHint> _hint;
    Ref<Toggle> _poolSwitch;
    Ref<Text> _txtName, _txtDesc;
    Ref<DiscordNameItem> _discordNameItem;

    Duel::IDuelData* _duelData = nullptr;
    std::vector<Ref<PackItem>> _items;  // as they lie
    PackItemEvent _packItemEvent;
    int _picked = 0;
    std::optional<int> _lookedAt;  // the cell last touched since the board opened
};

}  // namespace Pack
