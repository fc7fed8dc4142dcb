#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

// Shows the publisher's notice, as `LocalTimerManager` has last stored it; without one, the template's own
// text. Nothing in the game opens it.
class NoticeBoardCtrl : public Component {
public:
    static void Show();

    void describe(Fields& f) override;
    void init();
    void close() { object().destroy(); }

private:
    Ref<Text> detail;
};
