#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

class chutebloc;

// All the crumbling blocks below its object. It tells every device which one was touched, so that they shrink
// alike, and puts them back together for the next round.
class ChuteblocGroup : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override;
    void ResetMap() override;
    void onTouched(chutebloc& block);

private:
    void TiggerItem(int index);
    std::vector<Ref<chutebloc>> _chuteblocs;  // the same order everywhere
};
