#pragma once
#include "engine/prelude.h"

// Tells that there is a newer version of the game, and leads to it. UIHandler::ShowVersionUpdateDialog
// decides whether it opens.
class VersionUpdateDialogCtrl : public Component {
public:
    // Compares the three numbers of a version, "6.7.0". One that is written in another way is let alone.
    static bool isOutdated(const std::string& version);

    void describe(Fields& f) override;
    void created() override;
    void OnClickClose();
    void OnClickUpdate();
};
