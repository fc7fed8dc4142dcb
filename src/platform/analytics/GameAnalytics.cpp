/*
 * Copies the parameters into a pooled map, because `StatUtil::onEvent` gives the map it gets back
 * to the pool.
 */
#include "platform/analytics/GameAnalytics.h"

#include "platform/analytics/StatUtil.h"

void GameAnalytics::onEvent(Text eventId, const Parameters& parameters) {
    Parameters* const pooled = Common::AnalysisParamPool::Get();
    *pooled = parameters;
    Common::StatUtil::onEvent(eventId, pooled);
}
