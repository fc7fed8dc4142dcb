#pragma once
#include "engine/prelude.h"

#include <functional>

class PlayerSpine;

// Shows a suit that a player just got, in a glow of its quality's colour.
class GetSkinDialog : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(int skinQuality, int avatarIndex, std::function<void()> onAccepted);
    void accept();

private:
    Ref<PlayerSpine> _playerSpine;
    Ref<Object> _objLight;
    std::function<void()> _onAccepted;
};
