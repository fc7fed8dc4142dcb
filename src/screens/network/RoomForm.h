#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// What it takes to open a room: a name, and a password if strangers are to stay outside. Two views have this form. When the room can't be opened the
// form stays, and the player is told.
class RoomForm : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnCreateButtonClick();

protected:
    Ref<TextField> _inputRoomName, _inputPassword;
};
