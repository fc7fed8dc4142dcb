#pragma once
#include "engine/prelude.h"

namespace UI {

// A notice that there is no internet, and so no reward. It comes by itself where rewards are paid, and goes
// after 2.5 s of real time.
class OfflineDialogCtrl : public Component {
public:
    static void ShowInGaming();        // on the scene's layer for notices
    static void Show(Object* parent);  // nothing as long as there is any connection

private:
    void start();
};

}  // namespace UI
