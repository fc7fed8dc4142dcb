#include "screens/showcase/LooseEnd.h"

#include "screens/showcase/Limb.h"

#include <algorithm>

void LooseEnd::follow(const Object& space, float seconds) {
    const Vec2 place = space.toOwn(object->position2());
    const float turn = degreesIn(space, *object);
    if (!std::exchange(_hangs, true)) {
        _angle = turn;
        _place = place;
    }
    const float speed = seconds > 0 ? (place.x - std::exchange(_place, place).x) / seconds : 0;
    const float wanted = turn - speed * blown;
    _turning += (wrappedDegrees(wanted - _angle) * pull - _turning * brake) * seconds;
    _angle += _turning * seconds;
    const float lag = std::clamp(wrappedDegrees(_angle - turn), -give, give);
    _angle = turn + lag;
    object->setLocalRotation(Rotation::aboutZ(lag) * object->localRotation());
}
