#include "match/controls/TwoHandUI.h"

#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"

namespace {
const Registered<TwoHandUI> registered("TwoHandUI");
}

void TwoHandUI::describe(Fields& f) {
    f("jumpButton", jumpButton)("shieldButton", shieldButton)("skillButton", skillButton);
}

void TwoHandUI::treeChanged() {
    TwoHandController::GetInstance().twoHandUI = this;
}

void TwoHandUI::SetButtonColor(Color color) {
    for (const TwoHandButton* button : object().allBelow<TwoHandButton>(Hidden::include))
        if (Image* image = button->object().get<Image>()) image->color = color.withAlpha(0.36f);
}
