#pragma once
#include "neighbours/Analytics.h"
#include "profile/common/ObjectPool.h"

namespace Common {

// The parameters of events, used again and again: there are many small events in a run.
class AnalysisParamPool {
public:
    using Parameters = Analytics::Parameters;
    static Parameters* Get() { return the<AnalysisParamPool>()._pool.Get(); }
    static void Release(Parameters* toRelease) { the<AnalysisParamPool>()._pool.Release(toRelease); }
    static void Clear(Parameters& parameters) { parameters.clear(); }

private:
    ObjectPool<Parameters> _pool{{}, &Clear};
};

// Where all events of the game end. No service is attached to it: nothing is sent and nothing is stored. A
// service would listen to `reported`, as tests do; nobody who reports an event would have to know.
class StatUtil {
public:
    // Takes the parameters back into the pool; whoever filled them must not touch them again.
    static void onEvent(const std::string& eventId, Analytics::Parameters* param = nullptr);

    static Event<std::string, Analytics::Parameters>& reported() { return the<StatUtil>()._reported; }

private:
    Event<std::string, Analytics::Parameters> _reported;
};

}  // namespace Common
