/*
 * Answers the wish to leave the game, either at once with "stays" or later through a dialog.
 */
#include "app/DesktopStore.h"

#include "engine/store/Preferences.h"
#include "screens/framework/AlertDialog.h"
#include "screens/framework/UIHandler.h"

namespace {
constexpr int stays = 0;
}

void DesktopStore::nvAppExit(const OnExitListner& listener) {
    const Object* layer = UIHandler::toast();
    if (AlertDialog* open = layer ? layer->getBelow<AlertDialog>() : nullptr) {
        open->btnCancel();
        return listener.answer(stays);
    }
    AlertDialog* question = AlertDialog::Load();
    if (!question) return listener.answer(stays);  // between two scenes
    // The detail text depends on whether progress is being saved at this moment.
    const bool isSaving = the<Preferences>().isSaving();
    question->init("UI/QuitGame", isSaving ? "UI/QuitGameDetail" : "UI/UnsavedDetail", "UI/Cancel",
                   "UI/Quit");
    // The listener is captured by value, because the answer comes after this method has returned.
    // Only No leads to leaving.
    question->alertEvent.add(nullptr, [listener](AlertDialog::AlertSelect answer) {
        listener.answer(answer == AlertDialog::AlertSelect::No ? mayExit : stays);
    });
}
