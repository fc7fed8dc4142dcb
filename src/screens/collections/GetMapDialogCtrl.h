#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"

#include <functional>

// Shows a map that a player just got. Whoever opens "Prefabs/UI/GetMapDialog" has granted it, and goes on
// when it closes.
class GetMapDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void OnInit(const Picture* map) { _imgMap->picture = map; }
    void Accept();
    void Close();

    std::function<void()> onAccept, onClosed;  // one of them runs, once

private:
    Ref<Object> useBtn;
    Ref<Image> _imgMap;
};
