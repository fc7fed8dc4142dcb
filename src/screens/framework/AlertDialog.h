#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <functional>

// A question with one or two answers. The game's clock stands still until it is answered; whoever had stopped
// it before still has. A second one replaces the first, which then is never answered.
//
//     if (AlertDialog* question = AlertDialog::Load()) {
//         question->init("UI/QuitOrNot", "UI/NotSave", "UI/Cancel", "UI/Quit");
//         question->alertEvent.add(this, &Page::alertCallback);
//     }
class AlertDialog : public Component {
public:
    enum class AlertSelect { Yes, No, Cancel };

    static AlertDialog* Load();    // nothing in a scene without a layer for it
    static void NetworkChecker();  // without a connection it asks to try again, until there is one

    // Keys of the texts. Without one for a button it keeps its "OK" or "Cancel".
    void init(const std::string& title, const std::string& detail, const std::string& yes = {},
              const std::string& no = {});
    void useOneButton() { noBtn->hide(); }
    std::function<bool()> yesCondition;  // while it says no, "Yes" does nothing
    Event<AlertSelect> alertEvent;

    void describe(Fields& f) override;
    void enabled() override;
    void btnYes();
    void btnNo();
    void btnCancel();  // a tap beside it

private:
    void answer(AlertSelect select);

    Ref<Text> _title, _detail, _txtYesBtn, _txtNoBtn;
    Ref<Object> yesBtn, noBtn;
};
