#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// Asks for a legal name and the number of an identity card, where the law wants to know who plays. What is
// typed is neither kept nor sent; nothing in the game opens it.
class AntiAddictionDialogCtrl : public Component {
public:
    static void show(Object* parent);
    static void show();  // on the scene's layer for dialogs

    void describe(Fields& f) override;
    void Submit();
    void Cancel();
    void Hide() { object().destroy(); }

private:
    void check() const;

    Ref<TextField> nameTf, idCardTf;
    Ref<Object> submitBtn, cancelBtn;
};
