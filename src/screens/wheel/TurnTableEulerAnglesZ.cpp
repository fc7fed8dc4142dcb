#include "screens/wheel/TurnTableEulerAnglesZ.h"

namespace {
const Registered<TurnTableEulerAnglesZ> registered("TurnTableEulerAnglesZ");
}
