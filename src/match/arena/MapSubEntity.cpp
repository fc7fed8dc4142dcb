#include "match/arena/MapSubEntity.h"

namespace {
const Registered<MapSubEntity> registered("MapSubEntity");
}

void MapSubEntity::created() {
    for (const Ref<Object>& thing : _trans) {
        _initPosition.emplace_back(thing->localPosition());
        _initRotates.push_back(thing->localRotation().euler());
        _rigidbodys.emplace_back(thing->get<Body>());
    }
}

void MapSubEntity::ResetMap() {
    for (size_t i = 0; i < _trans.size(); ++i) {
        _trans[i]->setLocalPosition(Vec3(_initPosition[i]));
        _trans[i]->setLocalRotation(Rotation::euler(_initRotates[i]));
        _rigidbodys[i]->setVelocity({});
        _rigidbodys[i]->setAngularVelocity(0);
    }
}
