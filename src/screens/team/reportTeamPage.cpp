#include "screens/team/reportTeamPage.h"

#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"

void reportTeamPage(const std::string& event, const std::string& enterType) {
    const int games = UserDataManager::GetInstance().TeamGameCount;
    StatUtilEvent::reportProgress(event, fmt::format("4p_{}", games), {{"enter_type", enterType}});
}
