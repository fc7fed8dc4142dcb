#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

class PlayerSpine;

// Invites the player into the players' club, and shows the suit that its code gives.
class DiscordDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnClickConfirm();
    void OnClickClose();

private:
    Ref<PlayerSpine> _playerSpine;
    Ref<Text> _txtConfirm;
};
