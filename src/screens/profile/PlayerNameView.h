#pragma once
#include "engine/prelude.h"

#include "engine/widgets/TextField.h"

// Asks a newcomer for his name, once, when he comes home from the tutorial. Who gives none keeps the one he
// was given.
class PlayerNameView : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void OnInputNameChange();
    void OnNameButtonClick();

private:
    Ref<TextField> _inputName;
};
