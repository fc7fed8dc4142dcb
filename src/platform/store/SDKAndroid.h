#pragma once
#include "neighbours/GameCentre.h"

// The bridge to the store's game centre: `gameCentre()`, once the game's services have started.
class SDKAndroid : public GameCentre {
public:
    void Init() override;
    void OnUserAgreed() override;
    void OnStartLogin() override;
    // The player wants to leave. The game ends once the store agrees.
    static void OnAppExit();
};
