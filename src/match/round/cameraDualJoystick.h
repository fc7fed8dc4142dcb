#pragma once
#include "engine/prelude.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Smooth.h"

#include <vector>

// The match camera. It glides to the middle of the fighters and shows more the further they are apart; when a
// round has ended it turns to the winner. Fighters are below the picture's middle, to have room for jumps.
class cameraDualJoystick : public Component {
public:
    void describe(Fields& f) override;
    void created() override { cam = object().get<Camera>(); }
    void firstRun() override;
    void frame() override;

    void SetTwoPlayerWinCamera(bool active, bool isPlayerOneWin);
    void SetTwoPlayerWinCamera(bool active, int playerIndex);  // the same in a team battle
    void SetTeamBattleModel();                                 // follows whoever takes part
    void TeamBattlePlayerDie(int playerIndex);
    void OnResetGame();

    bool twoPlayerFinish = false;  // it looks at the winner
    Ref<Object> Joueur, Joueur2;   // whom it follows in a duel

private:
    Box around(const std::vector<Ref<Object>>& heads);
    void glide(Vec2 to, float speed);
    void lift(float lowestHead);

    Ref<Camera> cam;
    Ref<Object> _lookTarget;
    std::vector<Ref<Object>> _transAllPlayer;     // whom it follows in a team battle, by fighter
    std::vector<Ref<Object>> _transActivePlayer;  // those still standing
    bool _isTeamBattleModel = false, _isNetworkModel = false;
    float delay = 0;              // added to the way to the side
    float tailleCamera = 7.465f;  // its size at the start
    static constexpr float nowhere = 1e6f;
    float _lowestLately = nowhere;  // the height of a head
    float _finishCameraSize = 7.465f;
    Smooth _least, _most;  // the corners of what it follows
};
