#pragma once
#include "engine/prelude.h"

#include <vector>

// Makes pictures of pieces of a map: takes their hinge, collider and body, everywhere but on the host of a
// network match. That includes every match on one device, so it belongs in no template that both kinds of
// match share; there `Streamed` lets a joiner's pieces follow.
class MapDestroyItem : public Component {
public:
    void describe(Fields& f) override { f("_destroyItems", _destroyItems); }
    void created() override;

private:
    std::vector<Ref<Object>> _destroyItems;
};
