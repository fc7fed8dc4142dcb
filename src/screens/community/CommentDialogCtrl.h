#pragma once
#include "engine/prelude.h"

namespace UI::Dialog {

// Asks whether the player likes the game; who doesn't is asked why. Any screen may open it, none does so far.
class CommentDialogCtrl : public Component {
public:
    static void show(Object* parent);
    static void show();  // on the scene's layer for dialogs

    void describe(Fields& f) override;
    void enabled() override;
    void like();
    void unlike();
    void hide();

private:
    Ref<Object> likeBtn, unlikeBtn;
};

}  // namespace UI::Dialog
