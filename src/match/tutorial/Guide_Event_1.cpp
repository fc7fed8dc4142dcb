#include "match/tutorial/Guide_Event_1.h"

namespace {
const Registered<Guide_Event_1> registered("Guide_Event_1");
}

void Guide_Event_1::describe(Fields& f) {
    f("checkPiont", checkPiont)("joystickTouch", joystickTouch)("dead", dead);
    f("beAttack", beAttack)("jump", jump)("attack", attack);
    f.operation("Attack", &Guide_Event_1::Attack);
}
