#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

enum class ControllerType;

// The switches of the page of duels for fun: one player or two, the same weapon for both, and how the single
// player steers. It only shows and reports; the page keeps what was chosen.
class FunPatternPickerCtrl : public Component {
public:
    void describe(Fields& f) override;
    void frame() override { showController(); }  // the settings may change it while the page is open

    void Init(bool isSinglePlayer, bool isMirrorMode);

    // ---- the buttons
    void changePattern();
    void setSinglePlayerMirror();
    void setDoublePlayerMirror();
    void setSinglePlayerCtrl();  // the next way of steering

    std::function<void(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl)> onPatternChanged;
    std::function<void(bool isMirrorMode, ControllerType controllerType)> onSettingChanged;

    bool getSinglePlayerMirror() const { return isSinglePlayerMirror; }
    bool getDoublePlayerMirror() const { return isDoublePlayerMirror; }
    void updateSingleMirror(bool isMirrorMode);
    void updateDoubleMirror(bool isMirrorMode);

private:
    void showController();
    static void MirrorEvent(bool isMirror);

    Ref<Object> singleTf, doubleTf;  // one of them is shown
    Ref<Object> _objSingleMirrorOn, _objSingleMirrorOff, _objDoubleMirrorOn, _objDoubleMirrorOff;
    std::vector<Ref<Object>> _controllers;  // faces of the button, by ControllerType
    bool isSinglePlayerMirror = false, isDoublePlayerMirror = false;
};
