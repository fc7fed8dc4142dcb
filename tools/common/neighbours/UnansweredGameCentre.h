#pragma once
#include "common/neighbours/Unanswered.h"
#include "neighbours/GameCentre.h"

// It only listens. A test overrides what it wants answered.
class UnansweredGameCentre : public GameCentre, protected NotesCalls {
public:
    void Init() override { note("Init"); }
    void OnUserAgreed() override { note("OnUserAgreed"); }
    void OnStartLogin() override { note("OnStartLogin"); }
};
