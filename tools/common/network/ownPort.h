#pragma once
#include <unistd.h>

// Four ports for each program that runs on this machine, `which` from 0 to 3. They lie below those that the
// system gives away by itself.
inline int ownPort(int which) {
    return 10000 + getpid() % 5000 * 4 + which;
}
