#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

// Tells what the list of the best goes by. It belongs to that view, and only hides when it was read.
class LeaderboardTipsView : public Component {
public:
    void describe(Fields& f) override;
    void init(const std::string& titleKey, const std::string& detailKey);
    void btnYes();

private:
    Ref<Text> _title, _detail;
    Ref<Object> yesBtn;
};
