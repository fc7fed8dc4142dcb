#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

// How long a message takes to the other device and back, told once a second in a match: green, yellow or red.
class NetworkPingUI : public Component {
public:
    void describe(Fields& f) override;
    void created() override { _txtPing->color = _imgPing->color = _greenColor; }
    void frame() override;
    void show(double ping);  // milliseconds

private:
    enum class PingType { Low, Middle, Height };

    Ref<Text> _txtPing;
    Ref<Image> _imgPing;
    float _updateTime = 0;  // seconds since it was told last
    PingType _curPingType = PingType::Low;
    Color _greenColor{0.0941f, 0.8549f, 0.2549f}, _yellowColor{1, 0.921569f, 0.0156863f}, _redColor{1, 0, 0};
};
