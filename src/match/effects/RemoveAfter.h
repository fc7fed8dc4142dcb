#pragma once
#include "engine/prelude.h"

// Removes its object from the scene after a while. For effects that are made once and then left alone.
class RemoveAfter : public Component {
public:
    void describe(Fields& f) override;
    void created() override { callLater("Remove", _seconds); }
    void Remove() { object().destroy(); }

private:
    float _seconds = 1;
};
