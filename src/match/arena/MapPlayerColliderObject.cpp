#include "match/arena/MapPlayerColliderObject.h"

#include "engine/physics/Collider.h"

namespace {
const Registered<MapPlayerColliderObject> registered("MapPlayerColliderObject");
}

void MapPlayerColliderObject::describe(Fields& f) {
    f("_hideTime", _hideTime)("_objWarning", _objWarning)("_endEffect", _endEffect.original);
    f.operation("ShowWarning", &MapPlayerColliderObject::ShowWarning);
    f.operation("Vanish", &MapPlayerColliderObject::Vanish);
}

void MapPlayerColliderObject::enabled() {
    _isCollider = false;
    _tempTime = 0;
    if (_objWarning) _objWarning->hide();
}

void MapPlayerColliderObject::collisionEnter(const Collision& c) {
    if (!decides() || _isCollider || c.otherObject().hasTag("sol")) return;
    _isCollider = true;
    announce(&MapPlayerColliderObject::ShowWarning);
}

void MapPlayerColliderObject::step() {
    if (!_isCollider) return;
    _tempTime += Clock::step;
    if (_tempTime + Clock::moment < _hideTime) return;
    announce(&MapPlayerColliderObject::Vanish);
}

void MapPlayerColliderObject::ShowWarning() {
    if (_objWarning) _objWarning->show();
}

void MapPlayerColliderObject::Vanish() {
    if (object().isShown()) _endEffect.showAt(object().position2());
    object().hide();
}
