#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"

#include <functional>
#include <vector>

enum class ControllerType;

namespace UI {

// The question how the player wants to steer: with the left stick, the right one, or a stick and buttons. The
// game stands still until he has chosen; then the match goes on with it at once, and a hint tells for a while
// where to change it. Closed from outside without a choice, the match goes on as before.
class ControlModeCtrl : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void destroyed() override;

    void OnClickSelectMode(int index);  // a ControllerType
    void OnComplete();                  // closes it
    static void SelectControllerType(ControllerType controllerType);

    std::function<void(int)> closeCallback;

private:
    static ControllerType suggested();
    void goOn(int index);
    void ShowSoftTip();

    Ref<Object> tranRoot, tranSoftTip;  // the question, and the hint afterwards
    Ref<Object> _veil;                  // goes at once, while the question shrinks
    std::vector<Ref<Image>> _choices;   // by ControllerType
    Color _markColor;                   // of the suggested one
    bool _isClick = false;              // a choice was made
};

}  // namespace UI
