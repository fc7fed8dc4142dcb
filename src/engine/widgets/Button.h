#pragma once
#include "engine/object/BoundEvent.h"
#include "engine/widgets/Control.h"

namespace engine {

// Is clicked when a finger comes up where it went down.
//
//     "Button": {"click": "Settings.OnClickTab(2)"}
class Button : public Control {
public:
    void describe(Fields& f) override;
    void touchClick(const Touch&) override;

    BoundEvent<> click;
    bool leadsBack = false;  // to the page before; many tap two such, one after the other

private:
    bool _silent = false;  // what it does is heard by itself
};

}  // namespace engine
