#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/controls/Joystick.h"

#include <vector>

enum class ControllerType;
class GamingPlayerManager;
class Guide_Event_1;

namespace Guide {

// Leads a new player through the tutorial: walk, jump, beat the opponent with the weapon's skill. The scene
// binds the events of `Guide_Event_1` to the operations that end the steps; one that comes in another step
// than its own does nothing. Each step shows its instruction and brings out the control that is needed.
// Whoever has finished, left or skipped it does not see it again.
class GameGuide_1 : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void frame() override;

    // ---- buttons
    void OnStartClicked();
    void OnSkipClicked();
    void OnControlClick(int index);  // how the player steers is chosen
    void OnRetryButtonClick();
    void OnHomeButtonClick();
    void OnStickReleased();  // which fires the weapon, unless a button does

    // ---- steps
    void BeginGuideStep1();
    void EndGuideStep1();
    void BeginGuideStep2();
    void EndGuideStep2();
    void BeginGuideStep3();
    void EndGuideStep3Skill();
    void EndGuideStep3();

    // ---- what is only reported
    void OnGuideEvent();     // a stick is pushed
    void OnGuideHitEvent();  // the opponent's health has changed

private:
    enum Step { notStarted, walking, walked, jumping, jumped, fighting, skillUsed, finished };

    // The pictures of a control, white while it is the one to use.
    struct Highlight {
        std::vector<Ref<Image>> images;
        std::vector<Color> colors;  // from before
        void on();
        void off();
        std::string keys() const;  // for texts about it
    };

    bool usesButtons() const;
    Highlight& stick() { return isLetCtrl ? _leftJoyStickImage : _rightJoyStickImage; }
    void writeInstructions();
    void letOpponentIn();
    void leave();

    bool isLetCtrl = false;  // the left stick steers
    ControllerType _controllerType{};
    Step _guideIndex = notStarted;
    float _stepTime = 1.5f;                          // seconds between a jump and the fight
    bool _statEvent = false, _statHitEvent = false;  // still to be reported in this step

    Ref<Joystick> _leftJoyStick, _rightJoyStick;
    Ref<Object> objTwoHandleController, _shieldButton;
    Highlight _leftJoyStickImage, _rightJoyStickImage, _jumpButtonImage, _skillButtonImage;
    Ref<Object> _objHandTips, _objTwoHandJumpTips, _objTwoHandSkillTips;  // hands that point

    Ref<Object> guideSkipPopup;
    Ref<Object> _progress;  // which steps are done, and the way out
    Ref<Object> guideUITip1, guideUIFinishTip1;
    std::vector<Ref<Object>> guideUITips2, guideUIFinishTip2;  // with a stick, with buttons
    Ref<Object> guideUITip3, guideUIFinishTip3;
    Ref<Object> guideUIEnd, _shieldTip;  // the shield is only told of

    Ref<Guide_Event_1> _events;
    Ref<GamingPlayerManager> _gamingPlayerManager;
    Ref<Object> _objAiRoot;
    float _playerFrom = 0;  // where the player's fighter began
};

}  // namespace Guide
