#pragma once
#include "engine/prelude.h"

namespace UI {

// Where the points of a ranked series came from, a line for each kind of battle.
class ScoreDetailDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void hide() { object().destroy(); }

private:
    Ref<Object> _transContent;
    Color _gained, _lost;
};

}  // namespace UI
