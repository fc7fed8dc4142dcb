#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// What it takes to open a room: a name, and a password if strangers are to stay outside. When the room can't
// be opened the form stays, and the player is told.
class NetworkRoomSettingView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void OnRoomNameChange(const std::string& name);
    void OnCreateButtonClick();
    void OnCloseButtonClick();

private:
    Ref<TextField> _inputRoomName, _inputPassword;
};
