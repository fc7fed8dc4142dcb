#pragma once
#include "engine/prelude.h"
#include "engine/time/Routine.h"

// Fetches the publisher's notice once a day, and stores it for the notice board. The first one of a run
// outlives its scene; those of later scenes go at once. The player never hears of a failure.
class LocalTimerManager : public Component {
public:
    static constexpr const char* noticeKey = "notice.text";
    static LocalTimerManager* Instance();

    void created() override;
    void firstRun() override;

private:
    void updateMin() { check24H(); }
    void check24H();
    Routine startGetNotice();
    Routine getFromRemote();
};
