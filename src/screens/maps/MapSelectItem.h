#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "profile/progression/DuelType.h"

#include <functional>

// One map on the page of all maps: its picture, how it is won as long as it is locked, and the dice that say
// whether a random map may be this one.
class MapSelectItem : public Component {
public:
    void describe(Fields& f) override;

    void SetMapID(int id, bool isNew);
    void SetSelectState(bool isSelected);
    void OnMapClick();
    void OnRandomClick();
    void OnUnlock() { showState(); }

    int MapID() const { return _mapID; }
    Duel::DuelType duelType = Duel::DuelType::One;  // whose dice these are; set before `SetMapID`
    std::function<void(MapSelectItem&, int mapId)> OnMapSelect;

private:
    void showState();  // whether he has it, and whether a surprise may bring it
    void showLock();
    const Picture* GetMapSprite() const;

    Ref<Object> _objSelectImage, _mark, _objRandom, _objBanRandom, _objNew;
    Ref<Image> _imgMapIcon;
    Ref<Object> _objMask, _objLock, _objGoldMask, _objPassLock, _objPassLock2;  // over a locked one, and why
    Ref<Text> _txtLockTips, _txtGold;
    int _mapID = 0;
    bool isCanRandom = false, _isUnlock = false;
};
