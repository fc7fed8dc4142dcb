#pragma once
#include "engine/prelude.h"

// The odds of a wheel, a row for each kind of prize, as their table has them. A tap anywhere closes it.
class ProbabilityShowView : public Component {
public:
    void describe(Fields& f) override;
    void SetData(int showID);
    void OnEmptyClick() { object().destroy(); }

private:
    Ref<Object> _row, _transParent;  // the former a template
};
