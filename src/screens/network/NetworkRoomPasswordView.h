#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// A locked room asks for its password. It stays open until the right one was typed.
class NetworkRoomPasswordView : public Component {
public:
    void describe(Fields& f) override;
    void OnShow(const std::string& password, const std::string& targetUri);  // as the room announces them
    void OnEnterButtonClick();
    void OnCloseButtonClick() { object().destroy(); }

private:
    Ref<TextField> _inputPassword;
    std::string password, uri;
};
