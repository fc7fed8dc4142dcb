#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

namespace engine {
class Picture;
class Sprite;
}  // namespace engine

// A piece of floor that takes a number of hits, shows them, and is gone after the last: an eraser under the
// hole punch.
class CrushableBlock : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override { _tempCount = _crushableCount; }
    void ResetMap() override;
    bool isOfGroup() const override { return true; }
    void Crush(int count);  // hits

private:
    int _crushableCount = 0;
    Ref<Sprite> _spriteRenderer;
    std::vector<const Picture*> _spriteBlocks;  // with one hit left, with two ...; the last one is whole
    int _tempCount = 0;                         // hits left
};
