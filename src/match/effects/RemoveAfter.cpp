#include "match/effects/RemoveAfter.h"

namespace {
const Registered<RemoveAfter> registered("RemoveAfter");
}

void RemoveAfter::describe(Fields& f) {
    f("seconds", _seconds);
    f.operation("Remove", &RemoveAfter::Remove);
}
