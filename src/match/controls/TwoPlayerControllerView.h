#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"

#include <functional>
#include <vector>

// Tells two players on one device who has which stick, before their first duel. The game stands still until
// one of them starts it.
class TwoPlayerControllerView : public Component {
public:
    static void Show(std::function<void(int)> closeCallback);

    void describe(Fields& f) override;
    void firstRun() override;
    void OnButtonClick();

private:
    std::function<void(int)> _closeCallback;
    std::vector<Ref<Image>> _heads, _knobs;  // of player 1 and player 2
};
