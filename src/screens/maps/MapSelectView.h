#pragma once
#include "engine/prelude.h"

#include "engine/widgets/ScrollView.h"
#include "screens/framework/ScrollHint.h"
#include "screens/maps/MapPickerCtrl.h"
#include "screens/maps/MapSelectItem.h"

#include <vector>

// The page of all maps. The player picks one for the next duel, or leaves it to chance and says which maps
// may come then. It belongs to the picker that opened it and shows it the choice. A locked map tells or shows
// how it is won.
class MapSelectView : public Component {
public:
    void describe(Fields& f) override;

    void OnShowMapView(UI::MainUI::MapPickerCtrl& mapPicker);
    void OnMapItemClick(MapSelectItem& item, int mapID);
    void OnMapUnlock(int mapID);
    void OnConfirmButtonClick();

private:
    void InitItem();
    void select(MapSelectItem& item);
    static void showWayTo(int mapID);
    void showRowOf(const MapSelectItem& item);

    Ref<Object> _mapItem, _mapItemParent;  // a template, and the grid
    Ref<ScrollView> _itemScroll;
    Ref<ScrollHint> _hint;
    Ref<Object> _confirm;
    std::vector<Ref<MapSelectItem>> _mapSelectItems;
    Ref<MapSelectItem> _curSelectItem;
    Ref<UI::MainUI::MapPickerCtrl> _mapPickerCtrl;
    int _mapSelectId = 0;
};
