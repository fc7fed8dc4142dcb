/*
 * Builds the player's common parameters as a map of the caller's own.
 */
#include "platform/analytics/PlayerProgress.h"

#include "platform/analytics/EventParameters.h"

Analytics::Parameters playerProgress(const std::string& levelId, const Analytics::Parameters& more) {
    using Known = EventParameters;
    Analytics::Parameters all;
    Known::add({{"level_id", levelId}, Known::weapons(), Known::grade(), Known::experience(), Known::gold()},
               all);
    // Goes last, so `more` can replace a common value of the same name.
    for (const auto& [name, value] : more) all[name] = value;
    return all;
}
