#pragma once
#include "engine/base/Event.h"

#include <functional>

class BaseGameEndCtrl;

// Widgets that pages put into a match scene, as the match itself calls them. The scene's data says which are
// there; each may be missing.

// Shows how a round ended, and lets the match go on through the controller's `RestGame`.
class IResultPage {
public:
    virtual ~IResultPage() = default;
    virtual void OnShowResult(bool isPlayer1Win, BaseGameEndCtrl& gameEndCtrl) = 0;
};

class ITopToolbar {
public:
    virtual ~ITopToolbar() = default;
    virtual void EnterResultModel() = 0;  // between two rounds
    virtual void ExitResultModel() = 0;
};

// How far the player has come in a chapter.
class ILevelProgress {
public:
    virtual ~ILevelProgress() = default;
    virtual void SetData(int chapterId) = 0;
};

// Tells how a level or a whole chapter went, and then lets the match go on or end.
class ILevelPage {
public:
    virtual ~ILevelPage() = default;
    virtual void init(int chapterId, int level) = 0;
};

// The player has lost a level, and may buy another try. If he gives up, the pages see to the rest.
class ILevelFailedDialog {
public:
    virtual ~ILevelFailedDialog() = default;
    virtual void show(int chapterId, int level, std::function<void()> onAcceptRevival) = 0;
};

// Offers three weapons before a level of a chapter.
class IChapterWeaponPicker {
public:
    virtual ~IChapterWeaponPicker() = default;
    virtual void RandomWeapon() = 0;
    engine::Event<int> chooseWeaponEvent;
};
