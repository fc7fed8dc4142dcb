#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

// Lets go of one more thing every few seconds: sponges from a tap, marbles. They stay until the round ends,
// unless they hide by themselves, and when there are enough of them it waits.
class MapObjectCreater : public MapSubComponent {
public:
    void describe(Fields& f) override {
        f("_createTime", _createTime)("_objectTemplate", _objectTemplate)("most", _most);
    }
    void step() override;
    void ResetMap() override;
    void CreateObject();

private:
    float _createTime = 5;        // seconds from one to the next
    float _tempTime = 0;          // since the last one
    int _most = 100;              // that can be seen at once
    Ref<Object> _objectTemplate;  // hidden, or the thing would show before it is placed
    std::vector<Ref<Object>> _objectList;
};
