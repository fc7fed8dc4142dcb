#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

// Warns of a full-screen advert: counts whole seconds down, also while the game's clock stands still, shows
// the advert, and goes with it. No page opens it at present.
class PlayAdsDialog : public Component {
public:
    using Done = std::function<void(bool wasShown)>;

    void describe(Fields& f) override;
    void frame() override;
    // `type` and `pos` tell the reports where the break came.
    void OnShow(float time, const std::string& sceneID, Done callback, int type, int pos);

private:
    void countFrom(float time) { OnShow(time, {}, {}, 0, 0); }
    void showTime();
    void play();
    void OnClose();

    Ref<Text> _txtTime;
    float _startTime = 0;  // seconds that are left
    float _tempTime = 0;   // until the next one is counted
    bool _isCounting = false;
    Done _closeCallback;
    std::string _sceneID;
    int enterType = 0, position = 0;
};
