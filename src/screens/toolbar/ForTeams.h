#pragma once
#include "engine/prelude.h"

// What a page shows in team battles, and what it shows there in any other match. Decided whenever its object
// is shown.
class ForTeams : public Component {
public:
    void describe(Fields& f) override { f("teams", _teams)("others", _others); }
    void enabled() override;

private:
    Ref<Object> _teams, _others;
};
