#pragma once
#include <cstdlib>

// The usual number of tries, or that of a variable of the environment: the long form of a test, as
// tools/proofs runs it.
inline int asOftenAsAsked(const char* variable, int usually) {
    const char* wanted = std::getenv(variable);
    return wanted ? std::atoi(wanted) : usually;
}
