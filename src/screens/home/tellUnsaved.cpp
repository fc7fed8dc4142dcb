#include "screens/home/tellUnsaved.h"

#include "engine/store/Preferences.h"
#include "screens/framework/AlertDialog.h"

namespace {
struct Told {
    bool is = false;
};
}  // namespace

void tellUnsaved() {
    const bool isSaving = the<Preferences>().isSaving();
    if (std::exchange(the<Told>().is, !isSaving) || isSaving) return;
    AlertDialog* notice = AlertDialog::Load();
    if (!notice) return;
    notice->init("UI/Unsaved", "UI/UnsavedDetail");
    notice->useOneButton();
}
