/*
 * Dresses the figure in the new suit, tints the lights behind it and keeps the callback until
 * accept closes the dialog.
 */
#include "screens/collections/GetSkinDialog.h"

#include "engine/widgets/Graphic.h"
#include "match/state/paint.h"
#include "profile/config/QualityColorConfig.h"
#include "screens/framework/UIHandler.h"
#include "screens/showcase/PlayerSpine.h"

namespace {
const Registered<GetSkinDialog> registered("GetSkinDialog");
}

void GetSkinDialog::describe(Fields& f) {
    f("_playerSpine", _playerSpine)("_objLight", _objLight);
    f.operation("accept", &GetSkinDialog::accept);
}

void GetSkinDialog::OnInit(int skinQuality, int avatarIndex, std::function<void()> onAccepted) {
    _onAccepted = std::move(onAccepted);
    // The suit is set first, as the update that follows is what brings it onto the figure.
    _playerSpine->SetClothSkinData(avatarIndex);
    _playerSpine->UpdatePlayerSkin();
    _playerSpine->takeOwnColor();
    const Color glow = paintOf(QualityColorConfig::GetQualityColor(skinQuality));
    // Hidden lights are tinted too, so they have the right colour once they appear. Each keeps its
    // own alpha, so the strength of the glow stays as designed.
    for (Graphic* light : _objLight->allBelow<Graphic>(Hidden::include))
        light->color = glow.withAlpha(light->color.a);
}

void GetSkinDialog::accept() {
    UIHandler::close(object(), _onAccepted);
}
