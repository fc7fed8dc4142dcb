#include "match/arena/CrushableBlock.h"

#include "engine/draw/Sprite.h"

namespace {
const Registered<CrushableBlock> registered("CrushableBlock");
}

void CrushableBlock::describe(Fields& f) {
    f("_crushableCount", _crushableCount)("_spriteRenderer", _spriteRenderer)("_spriteBlocks", _spriteBlocks);
}

void CrushableBlock::Crush(int count) {
    _tempCount -= count;
    if (_tempCount <= 0) return object().hide();
    const auto left = static_cast<size_t>(_tempCount);
    if (_spriteRenderer && left < _spriteBlocks.size()) _spriteRenderer->picture = _spriteBlocks[left - 1];
}

void CrushableBlock::ResetMap() {
    _tempCount = _crushableCount;
    if (_spriteRenderer && !_spriteBlocks.empty()) _spriteRenderer->picture = _spriteBlocks.back();
    object().show();
}
