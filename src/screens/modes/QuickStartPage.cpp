#include "screens/modes/QuickStartPage.h"

#include "match/round/DuelStarter.h"
#include "match/state/GameManager.h"

namespace {
const Registered<QuickStartPage> registered("QuickStartPage");
}

void QuickStartPage::show() {
    startDuel(_duelType);
    // Reopened at home it would start the next duel at once, for ever.
    GameManager::Instance()->backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
}
