#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

// The other player is gone, or the network between them. The fight stands still behind it.
class NetworkLoseTip : public Component {
public:
    void describe(Fields& f) override;
    void OnShow(const std::string& words, std::function<void()> closeCallBack);  // the text's key
    void OnButtonClick();

    std::function<void()> CloseCallBack;

private:
    Ref<Text> _words;
};
