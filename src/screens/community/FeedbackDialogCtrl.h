#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

namespace UI::Dialog {

// Lets a player say what he doesn't like. Only the text's length counts: it is neither kept, sent nor logged.
class FeedbackDialogCtrl : public Component {
public:
    static void show(Object* parent);
    static void show();  // on the scene's layer for dialogs

    void describe(Fields& f) override;
    void firstRun() override;
    void submit();
    void hide() { leave("E_1"); }

private:
    void leave(const char* enterType);

    Ref<Object> submitBtn;
    Ref<TextField> inputContent;
};

}  // namespace UI::Dialog
