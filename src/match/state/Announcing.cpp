#include "match/state/Announcing.h"

const Operation& Announcing::descriptionOf(const MethodId& change) const {
    const Operation* operation = classInfo().fields.findOperation(change);
    if (!operation) throw std::logic_error(className() + " announces an operation that it does not describe");
    return *operation;
}
