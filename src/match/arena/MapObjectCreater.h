#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

// Lets go of one more thing every few seconds: sponges from a tap, marbles. They stay until the round ends, unless they hide by themselves.
class MapObjectCreater : public MapSubComponent {
public:
    void describe(Fields& f) override { f("_createTime", _createTime)("_objectTemplate", _objectTemplate); }
    void step() override;
    void ResetMap() override;
    void CreateObject();

private:
    float _createTime = 5;        // seconds from one to the next
    float _tempTime = 0;          // since the last one
    Ref<Object> _objectTemplate;  // hidden, or the thing would show before it is placed
    std::vector<Ref<Object>> _objectList;
};
