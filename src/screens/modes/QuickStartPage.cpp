#include "screens/modes/QuickStartPage.h"

#include "match/flow/DuelStarter.h"

namespace {
const Registered<QuickStartPage> registered("QuickStartPage");
}

void QuickStartPage::show() {
    startDuel(_duelType);
}
