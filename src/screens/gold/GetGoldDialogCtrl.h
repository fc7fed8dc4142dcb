#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

namespace UI {

// Shows an amount of gold below a title. It shows only: whoever opens it has paid. No page does at present.
class GetGoldDialogCtrl : public Component {
public:
    void describe(Fields& f) override;
    void Init(int gold, const std::string& title);
    void init(int gold);  // below the template's own title
    void continueFight();

    std::function<void()> onClosed;

private:
    Ref<Object> goldTf;
    Ref<Text> _txtTitle;
};

}  // namespace UI
