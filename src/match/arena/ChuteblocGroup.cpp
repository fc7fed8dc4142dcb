#include "match/arena/ChuteblocGroup.h"

#include "match/arena/chutebloc.h"

#include <algorithm>

namespace {
const Registered<ChuteblocGroup> registered("ChuteblocGroup");
}

void ChuteblocGroup::describe(Fields& f) {
    f.operation("TiggerItem", &ChuteblocGroup::TiggerItem);
}

void ChuteblocGroup::created() {
    for (chutebloc* block : object().allBelow<chutebloc>(Hidden::include)) _chuteblocs.emplace_back(block);
}

void ChuteblocGroup::ResetMap() {
    for (const Ref<chutebloc>& block : _chuteblocs) block->ResetMap();
}

void ChuteblocGroup::onTouched(chutebloc& block) {
    if (!decides()) return;
    block.Crumble();  // or each further touch in this step would be told too
    const auto at = std::find(_chuteblocs.begin(), _chuteblocs.end(), &block);
    announce(&ChuteblocGroup::TiggerItem, static_cast<int>(at - _chuteblocs.begin()));
}

void ChuteblocGroup::TiggerItem(int index) {
    if (index >= 0 && static_cast<size_t>(index) < _chuteblocs.size())
        _chuteblocs[static_cast<size_t>(index)]->Crumble();
}
