#pragma once
#include "screens/collections/Collection.h"

#include "engine/widgets/Touch.h"

namespace engine {
class Image;
class Rect;
class Text;
class Toggle;
}  // namespace engine
class ThingPicture;

namespace Pack {

// What a cell tells its board: which thing, whether it is picked, and whether its lock was pressed instead.
using PackItemEvent = Event<int, bool, bool>;

// One weapon or suit on a board: picture, quality, and the way to it as long as it is locked. An owned one
// can be picked, and while the board's dice are on, a tap puts it into the pool of surprises or takes it out.
// The board decides what follows.
class PackItem : public Component, public DragTarget {
public:
    void describe(Fields& f) override;
    void created() override;
    bool touchNear(const Touch&) override {
        touched(_index);
        return false;
    }
    bool wantsDrag(const Touch&) const override { return false; }  // the board does
    void touchDrag(const Touch&) override {}

    // The event is the board's, and lives as long as its cells. Where nothing can be chosen, an owned one is
    // just marked as in use.
    void refresh(PackItemType packItemType, int index, bool isChoice, PackItemEvent& e);
    void refreshLock();  // after a video was watched for it
    void SetRandomState(int pool, bool isEdited);

    int index() const { return _index; }
    Toggle& toggle() const { return *_toggle; }

    Event<int> touched;  // a finger came down on it, be it only to push the board

private:
    void OnToggleSelect(bool on);
    void btnUnlock();
    void OnRandomButtonClick();
    const Collection& all() const { return Collection::of(_type); }
    void showLock();
    void mark(bool isPicked);

    Ref<Toggle> _toggle;
    Ref<ThingPicture> icon, _lockedIcon;  // the second leaves room for the price
    const Picture* _surprise = nullptr;
    std::vector<Ref<Image>> boards;  // these take the colour of its quality
    Color _surpriseBoard;
    Ref<Image> _pips;  // tiled: one for each step of quality
    Ref<Object> _frame, _check;
    Ref<Object> _objDiscord;  // a player has thought of it

    Ref<Object> _lock, _lockedGround;
    Ref<Image> lockIMG;
    std::vector<const Picture*> locks;  // by UnlockItemSource
    Ref<Text> txtCost;                  // gold, or where it is won
    Ref<Object> goldRoot;
    Ref<Text> txtVideoTimes;

    Ref<Object> _objRandom, _objBanRandom;  // the switch for the pool; what it shows of one that is out

    PackItemType _type{};
    int _index = 0;
    bool _isChoice = true, _unlock = false, _canRandom = false;
    int _pool = -1;
    PackItemEvent* _event = nullptr;
};

}  // namespace Pack
