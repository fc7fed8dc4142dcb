#pragma once
#include "engine/prelude.h"

#include <vector>

// The supply of one kind of thing that a map lets go of: peas, sponges, timers. Whoever takes one places and shows it; hiding it gives
// it back.
class SceneObjectPool : public Component {
public:
    void describe(Fields& f) override { f("_objectTemplate", _objectTemplate); }

    Object& GetPooledObject();  // hidden
    void ResetObjectPool();     // all of them come back

private:
    Ref<Object> _objectTemplate;  // hidden, or the thing would show before it is placed
    std::vector<Ref<Object>> _instanceList;
};
