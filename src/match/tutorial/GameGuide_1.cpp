/*
 * Runs the tutorial as a chain of steps held in _guideIndex. The start button leads to the choice
 * of controls, which starts the first step; ending the walk begins the jump at once, and ending
 * the jump begins the fight after a delay. The choice of controls decides which instructions,
 * highlights and pointing hands the steps use, so it has to be made before they start. Time stands
 * still until then, and whenever the window is left. Progress is reported to analytics along the
 * way.
 */
#include "match/tutorial/GameGuide_1.h"

#include "engine/object/World.h"
#include "engine/time/Standstill.h"
#include "engine/widgets/Input.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/KeyCap.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/Head.h"
#include "match/fighter/PlayerRoot.h"
#include "match/tutorial/Guide_Event_1.h"
#include "neighbours/Neighbours.h"
#include "profile/common/AudioManager.h"
#include "profile/config/Global.h"
#include "profile/store/UserDataManager.h"

#include <cmath>

namespace Guide {

namespace {

const Registered<GameGuide_1> registered("GameGuide_1");

constexpr float roomForTwo = 6;  // units between two fighters that don't touch

// The parameters are taken by value, so adding newuser leaves the caller's own untouched.
void report(const char* event, Analytics::Parameters parameters = {}) {
    parameters["newuser"] = analytics().firstLauch ? "1" : "0";
    analytics().onEvent(event, parameters);
}

const Common::SettingSaveData& settings() {
    return *UserDataManager::GetInstance().settingSaveData;
}

// Over the control, whatever place the player has given it.
void pointAt(Object& hand, const Image& control) {
    hand.setPosition(control.object().position2());
    hand.show();
}

}  // namespace

void GameGuide_1::describe(Fields& f) {
    f("_leftJoyStick", _leftJoyStick)("_rightJoyStick", _rightJoyStick);
    f("objTwoHandleController", objTwoHandleController)("_shieldButton", _shieldButton);
    // Only the pictures of a highlight are described; its saved colours exist just between on()
    // and off().
    f("_leftJoyStickImage", _leftJoyStickImage.images)("_rightJoyStickImage", _rightJoyStickImage.images);
    f("_jumpButtonImage", _jumpButtonImage.images)("_skillButtonImage", _skillButtonImage.images);
    f("_objHandTips", _objHandTips)("_objTwoHandJumpTips", _objTwoHandJumpTips);
    f("_objTwoHandSkillTips", _objTwoHandSkillTips);
    f("guideSkipPopup", guideSkipPopup)("_progress", _progress);
    f("guideUITip1", guideUITip1)("guideUIFinishTip1", guideUIFinishTip1);
    f("guideUITips2", guideUITips2)("guideUIFinishTip2", guideUIFinishTip2);
    f("guideUITip3", guideUITip3)("guideUIFinishTip3", guideUIFinishTip3);
    f("guideUIEnd", guideUIEnd)("_shieldTip", _shieldTip)("_stepTime", _stepTime);
    f("_events", _events)("_gamingPlayerManager", _gamingPlayerManager)("_objAiRoot", _objAiRoot);
    f.operation("OnStartClicked", &GameGuide_1::OnStartClicked);
    f.operation("OnSkipClicked", &GameGuide_1::OnSkipClicked);
    f.operation("OnRetryButtonClick", &GameGuide_1::OnRetryButtonClick);
    f.operation("OnHomeButtonClick", &GameGuide_1::OnHomeButtonClick);
    f.operation("OnStickReleased", &GameGuide_1::OnStickReleased);
    f.operation("EndGuideStep1", &GameGuide_1::EndGuideStep1);
    f.operation("EndGuideStep2", &GameGuide_1::EndGuideStep2);
    // EndGuideStep2 hands this name to callLater, so the two strings have to agree.
    f.operation("BeginGuideStep3", &GameGuide_1::BeginGuideStep3);
    f.operation("EndGuideStep3Skill", &GameGuide_1::EndGuideStep3Skill);
    f.operation("EndGuideStep3", &GameGuide_1::EndGuideStep3);
}

// Keeps the colours in the order of the images, for off() to put back. It must not be called twice
// in a row, or the white would be saved as the colour from before.
void GameGuide_1::Highlight::on() {
    colors.clear();
    for (const Ref<Image>& image : images) {
        colors.push_back(image->color);
        image->color = {1, 1, 1, 1};
    }
}

void GameGuide_1::Highlight::off() {
    // Goes by the saved colours, not the images, so off() without an earlier on() changes nothing.
    // EndGuideStep3Skill needs this when the player steers by stick alone and the skill button was
    // never lit.
    for (size_t i = 0; i < colors.size(); ++i) images[i]->color = colors[i];
    colors.clear();
}

std::string GameGuide_1::Highlight::keys() const {
    // The first picture stands for the whole control, so the list must not be empty.
    return KeyCap::inText(images.at(0)->object());
}

bool GameGuide_1::usesButtons() const {
    // Goes by the choice copied in OnControlClick, so the steps stay with one way of steering
    // until the end.
    return _controllerType == ControllerType::TwoHand;
}

// ---- before the first step

void GameGuide_1::firstRun() {
    // Taken before the player can walk; letOpponentIn may need the spot later.
    _playerFrom = _gamingPlayerManager->playerRoots.at(0)->tranBodyUpper->position().x;
    Audio::AudioManager::Instance().PlayBGAudio("BattleSong");
    report("guid_show");
    // Held in the name of this component, while frame() uses the object. The two are kept apart
    // because frame() ends its own whenever the window is in front, which must not start the game
    // behind the opening popup.
    the<Standstill>().begin(*this);
    the<Global>().isShowPlayerNameView = true;
}

// It waits for a player who turns to another window.
void GameGuide_1::frame() {
    if (the<Input>().isAway()) the<Standstill>().begin(object());
    else the<Standstill>().end(object());
}

void GameGuide_1::OnStartClicked() {
    guideSkipPopup->hide();
    // The answer may come when the guide is already gone, so the reference is tested before use.
    const auto goOn = [guide = Ref<GameGuide_1>(this)](int index) {
        if (guide) guide->OnControlClick(index);
    };
    Game::ControlModeManger::getInstance().ShowView(goOn, true);
    report("guid_start");
}

// The index is ignored: the choice is read from the settings, which must have been written by now.
// Both copies are made before anything else, since stick(), usesButtons() and the instructions
// depend on them.
void GameGuide_1::OnControlClick(int) {
    the<Standstill>().end(*this);
    _controllerType = settings().controllerType;
    isLetCtrl = settings().isLeftCtrl;
    _leftJoyStick->object().show(isLetCtrl);
    _rightJoyStick->object().show(!isLetCtrl);
    objTwoHandleController->show(usesButtons());
    writeInstructions();
    _progress->show();
    BeginGuideStep1();
}

void GameGuide_1::writeInstructions() {
    const auto write = [](const Object& instruction, const char* key, const auto&... keys) {
        // Instructions may still be hidden when they are written, so the search has to include
        // hidden texts.
        instruction.getBelow<Text>(Hidden::include)->setKey(key, keys...);
    };
    const std::string aim = stick().keys(), jump = _jumpButtonImage.keys(), skill = _skillButtonImage.keys();
    write(*guideUITip1, "Guide/Walk", aim);
    write(*guideUITips2.at(0), "Guide/Jump", aim);
    write(*guideUITips2.at(1), "Guide/JumpButton", jump);
    write(*guideUITip3, usesButtons() ? "Guide/SkillButton" : "Guide/Skill", aim, skill);
    if (usesButtons()) write(*_shieldTip, "Guide/ShieldButton", KeyCap::inText(*_shieldButton));
    else write(*_shieldTip, "Guide/Shield", aim);
}

// ---- walk

void GameGuide_1::BeginGuideStep1() {
    // He stays out of the way until letOpponentIn shows him.
    _objAiRoot->hide();
    if (_guideIndex != notStarted) return;
    _guideIndex = walking;
    _statEvent = true;
    stick().on();
    guideUITip1->show();
    pointAt(*_objHandTips, *stick().images.at(0));
}

void GameGuide_1::EndGuideStep1() {
    // Guards against events that come late or repeatedly; walking on after the step has ended
    // neither reports nor advances again.
    if (_guideIndex != walking) return;
    _guideIndex = walked;
    report("guid_1_finish");
    guideUIFinishTip1->show();
    // With a stick alone the jump is made with the same stick, so its highlight and the hand stay
    // on for the next step.
    if (usesButtons()) {
        stick().off();
        _objHandTips->hide();
    }
    BeginGuideStep2();
}

// ---- jump

void GameGuide_1::BeginGuideStep2() {
    if (_guideIndex != walked) return;
    _guideIndex = jumping;
    _statEvent = true;
    guideUITips2.at(usesButtons() ? 1 : 0)->show();
    // The hand still points at the stick from the first step and only has to turn.
    if (!usesButtons()) return _objHandTips->setDegrees(90);
    _jumpButtonImage.on();
    pointAt(*_objTwoHandJumpTips, *_jumpButtonImage.images.at(0));
}

void GameGuide_1::EndGuideStep2() {
    if (_guideIndex != jumping) return;
    _guideIndex = jumped;
    report("guid_2_finish");
    guideUIFinishTip2.at(usesButtons() ? 1 : 0)->show();
    (usesButtons() ? _jumpButtonImage : stick()).off();
    (usesButtons() ? _objTwoHandJumpTips : _objHandTips)->hide();
    // Until the delay is over the step remains jumped, so events that would end the fight's skill
    // part have no effect yet.
    callLater("BeginGuideStep3", _stepTime);
}

// ---- fight

void GameGuide_1::BeginGuideStep3() {
    letOpponentIn();
    if (_guideIndex != jumped) return;
    _guideIndex = fighting;
    _statEvent = _statHitEvent = true;
    guideUITip1->hide();
    for (const Ref<Object>& instruction : guideUITips2) instruction->hide();
    guideUITip3->show();
    if (!usesButtons()) return;
    _skillButtonImage.on();
    pointAt(*_objTwoHandSkillTips, *_skillButtonImage.images.at(0));
}

// Where the player stands by now nobody else has room. Then he comes in where the player began.
void GameGuide_1::letOpponentIn() {
    const auto& fighters = _gamingPlayerManager->playerRoots;
    const float player = fighters.at(0)->tranBodyUpper->position().x;
    const float opponent = fighters.at(1)->tranBodyUpper->position().x;
    // If the player began at -4 and now stands at 3 with the opponent at 5, they are 2 apart, less
    // than 6. The root moves by -4 - 5 = -9, which brings the opponent to -4.
    if (std::abs(player - opponent) < roomForTwo) _objAiRoot->move({_playerFrom - opponent, 0, 0});
    _objAiRoot->show();
    // His position is read again because the move may have put him on the player's other side.
    // True means that the player is to his right.
    fighters.at(1)->tranHead->get<Head>()->SetHeadRotate(player >
                                                         fighters.at(1)->tranBodyUpper->position().x);
}

void GameGuide_1::OnStickReleased() {
    if (!usesButtons()) _events->Attack();
}

void GameGuide_1::EndGuideStep3Skill() {
    // Makes a second call harmless, which EndGuideStep3 relies on when the skill was used before
    // the win.
    if (_guideIndex != fighting) return;
    _guideIndex = skillUsed;
    _skillButtonImage.off();
    _objTwoHandSkillTips->hide();
}

void GameGuide_1::EndGuideStep3() {
    EndGuideStep3Skill();  // he may also be beaten without it
    _guideIndex = finished;
    // Set here as well as in leave(), because a player who now chooses to retry does not pass
    // through there.
    UserDataManager::GetInstance().Guide = 1;
    report("guid_3_finish");
    guideUITip3->hide();
    guideUIFinishTip3->show();
    guideUIEnd->show();
}

// ---- the ways out

void GameGuide_1::OnRetryButtonClick() {
    // Counted from 1 in the report, so the enum's value 0 is sent as C_1.
    const int mode = static_cast<int>(settings().controllerType) + 1;
    analytics().onEvent("guid_retry", {{"control_mode", fmt::format("C_{}", mode)}});
    the<World>().load("Guide");
}

void GameGuide_1::OnHomeButtonClick() {
    if (_guideIndex == finished) report("guid_finish");
    else
        report("guid_quit", {{"enter_type", _guideIndex > jumped     ? "e_3"
                                            : _guideIndex >= jumping ? "e_2"
                                                                     : "e_1"}});
    leave();
}

void GameGuide_1::OnSkipClicked() {
    report("guid_skip");
    leave();
}

void GameGuide_1::leave() {
    // Skipping is possible while the standstill from firstRun is still on, so it is lifted before
    // the next scene loads.
    the<Standstill>().end(*this);
    UserDataManager::GetInstance().Guide = 1;
    the<Global>().isSkipGuide = true;
    the<World>().load("Main");
}

// ---- what is only reported

void GameGuide_1::OnGuideEvent() {
    if (!_statEvent) return;
    // Each step that wants a report sets the flag anew, so a stick pushed many times is reported
    // once per step. A push between the jump and the fight uses the flag up silently, and
    // BeginGuideStep3 sets it again.
    _statEvent = false;
    switch (_guideIndex) {
        case walking: return report("guid_1_click");
        case jumping: return report("guid_2_click");
        case fighting: return report("guid_3_click");
        default: return;
    }
}

void GameGuide_1::OnGuideHitEvent() {
    // Health changes outside the fight leave the flag alone, so the first one within it is still
    // reported.
    if (_guideIndex != fighting || !_statHitEvent) return;
    _statHitEvent = false;
    report("guid_3_hit");
}

}  // namespace Guide
