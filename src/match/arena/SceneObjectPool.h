#pragma once
#include "engine/prelude.h"

#include <vector>

class Announcing;

// The supply of one kind of thing that a map lets go of: peas, bubbles. Whoever takes one places and shows
// it; hiding it gives it back.
class SceneObjectPool : public Component {
public:
    void describe(Fields& f) override { f("_objectTemplate", _objectTemplate); }

    // Hidden. It exists on this device only, unless somebody is named who makes it for everybody.
    Object& GetPooledObject(const Announcing* maker = nullptr);
    void ResetObjectPool();  // all of them come back

private:
    Ref<Object> _objectTemplate;  // hidden, or the thing would show before it is placed
    std::vector<Ref<Object>> _instanceList;
};

Object* firstHidden(const std::vector<Ref<Object>>& things);  // nothing when all are in use
