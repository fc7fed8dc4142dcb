#pragma once
#include "engine/prelude.h"

class PlayerSpine;

// Invites the player into the players' club, and shows the suit that can be had there.
class DiscordDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnClickConfirm();
    void OnClickClose();

private:
    Ref<PlayerSpine> _playerSpine;
};
