#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Touch.h"
#include "match/controls/IEditorButton.h"

// What the skill, jump and shield buttons share: an icon that is grey while it can't be used, a veil that
// runs out with its cool-down, and a place of the player's choice. It never leaves the part of the screen
// that can be seen.
class TwoHandButton : public Component, public IEditorButton, public DragTarget {
public:
    void describe(Fields& f) override;
    void created() override;
    void frame() override;

    void SetActiveState(bool active);
    bool IsActiveState() const { return activeState && !isHindered(); }
    virtual void SetCDTimer(float seconds);  // 0 ends it
    bool isCooling() const { return _rest > 0 && restLeft() > 0; }
    void SetCDProgress(float part);  // how much of the veil shows
    void OnClick();

    void OnInit() override;
    void OnReset() override;
    void OnSave() override;
    void SetEditorModel(bool isEditor) override;

    bool wantsDrag(const Touch&) const override { return _isEditorModel; }
    bool touchNear(const Touch& touch) override;
    void touchDrag(const Touch& touch) override;
    void touchDragEnd(const Touch& touch) override;

protected:
    // The key that its place is stored by, and its name in reports.
    TwoHandButton(const char* key, const char* reportedAs) : _key(key), _reportedAs(reportedAs) {}
    virtual void act() = 0;
    virtual void cooled() {}
    virtual bool isHindered() const { return false; }  // grey for a reason of the fighter's own

    Ref<Graphic> _icon;

private:
    void keepOnScreen();
    void showState();
    float restLeft() const;

    const char* _key;
    const char* _reportedAs;
    Ref<Image> _progress;  // the veil of the cool-down
    Ref<Object> _frame;    // seen while it can be moved
    Color _normalColor, _grayColor{1, 1, 1, 0.4f};
    Vec2 _defaultPosition;  // where the template has it
    Vec2 _before;           // where it was when a finger came to move it
    bool activeState = true, _isEditorModel = false;
    float _rest = 0;         // seconds of the cool-down; 0 without one
    double _restsUntil = 0;  // by the clock, since it also goes on while the button is hidden
};

// Fires the weapon's skill. Weapons say when it can be used.
class SkillButton : public TwoHandButton {
public:
    SkillButton() : TwoHandButton("PlayerSkillButtonPosition", "e_2") {}
    void SetSkillIcon(const Picture* picture);

protected:
    void act() override;
    bool isHindered() const override;
};

class JumpButton : public TwoHandButton {
public:
    JumpButton() : TwoHandButton("PlayerJumpButtonPosition", "e_3") {}

protected:
    void act() override;
    bool isHindered() const override;
};

class ShieldButton : public TwoHandButton {
public:
    ShieldButton() : TwoHandButton("PlayerShieldButtonPosition", "e_4") {}
    void SetCDTimer(float seconds) override;

protected:
    void act() override;
    void cooled() override { SetActiveState(true); }
    bool isHindered() const override;
};
