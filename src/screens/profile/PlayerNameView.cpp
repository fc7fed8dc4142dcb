#include "screens/profile/PlayerNameView.h"

#include "platform/analytics/StatUtilEvent.h"
#include "screens/showcase/PlayerName.h"

namespace {
const Registered<PlayerNameView> registered("PlayerNameView");
}

void PlayerNameView::describe(Fields& f) {
    f("_inputName", _inputName);
    f.operation("OnInputNameChange", &PlayerNameView::OnInputNameChange);
    f.operation("OnNameButtonClick", &PlayerNameView::OnNameButtonClick);
}

void PlayerNameView::firstRun() {
    _inputName->setText(PlayerName::stored());
    _inputName->editByKeys();
    StatUtilEvent::OnEventTypeSelectShow("nickname_show");
}

void PlayerNameView::OnInputNameChange() {
    PlayerName::mask(*_inputName);
}

void PlayerNameView::OnNameButtonClick() {
    StatUtilEvent::OnEventTypeSelectShow("nickname_close");
    if (!PlayerName::trimmed(_inputName->text()).empty()) PlayerName::store(_inputName->text());
    object().destroy();
}
