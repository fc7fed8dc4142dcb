#pragma once
#include "engine/prelude.h"

#include "engine/network/Network.h"
#include "engine/widgets/TextField.h"

// A locked room asks for its password. Only the host can tell whether it is right: while he judges this is
// out of the way, and after a wrong one it is back.
class NetworkRoomPasswordView : public Component {
public:
    void describe(Fields& f) override;
    void OnShow(const std::string& targetUri);
    void OnEnterButtonClick();
    void OnCloseButtonClick() { object().destroy(); }

private:
    void OnJoinFailed(Lost why);

    Ref<TextField> _inputPassword;
    std::string uri;
};
