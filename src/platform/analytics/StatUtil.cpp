/*
 * Raises each event with its parameters, or a map from the pool if none came, then releases them.
 */
#include "platform/analytics/StatUtil.h"

namespace Common {

void StatUtil::onEvent(const std::string& eventId, Analytics::Parameters* param) {
    if (!param) param = AnalysisParamPool::Get();
    reported().raise(eventId, *param);
    AnalysisParamPool::Release(param);
}

}  // namespace Common
