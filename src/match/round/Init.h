#pragma once
#include "engine/prelude.h"

#include <vector>

// The game's start, in its first scene: keeps what lives for the whole run, prepares what everybody needs,
// and hands over to the blackboard once players have seen the title for a moment.
class Init : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void Go();

private:
    std::vector<Ref<Object>> _dontDestroyObjs;  // outlive this scene and all later ones
};
