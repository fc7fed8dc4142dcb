#include "screens/team/reportTeamPage.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/PlayerProgress.h"
#include "profile/store/UserDataManager.h"

void reportTeamPage(const std::string& event, const std::string& enterType) {
    const int games = UserDataManager::GetInstance().TeamGameCount;
    analytics().onEvent(event, playerProgress(fmt::format("4p_{}", games), {{"enter_type", enterType}}));
}
