#pragma once
#include "screens/network/RoomForm.h"

// The form for a new room, as a view of its own.
class NetworkRoomSettingView : public RoomForm {
public:
    void describe(Fields& f) override;
    void OnCloseButtonClick();
};
