#pragma once
#include "common/network/NetworkFight.h"

#include <gmock/gmock.h>

// Neither device has logged a warning or an error.
inline void expectNoComplaints(NetworkFight& fight) {
    EXPECT_THAT(fight.games.hostThread().log, testing::IsEmpty());
    EXPECT_THAT(fight.games.joinerThread().log, testing::IsEmpty());
}
