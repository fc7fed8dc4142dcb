#include "match/arena/MapBomb.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

#include <algorithm>
#include <cmath>

namespace {
const Registered<MapBomb> registered("MapBomb");
}

void MapBomb::describe(Fields& f) {
    f("selfRigidbody2D", selfRigidbody2D)("damage", damage)("_txtTime", _txtTime);
    f("_activeTime", _activeTime)("_bombTime", _bombTime)("_collider", _collider);
    f("_colliderNomalRadio", _colliderNomalRadio)("_colliderBombRadio", _colliderBombRadio);
    f("_effect", _effect)("_spriteRenderer", _spriteRenderer)("_audioClip", _audioClip);
}

void MapBomb::enabled() {
    _isBombing = false;
    _playerRootHash.clear();
    _tempTime = _activeTime;
    _tempTxtTime = _activeTime - 1;
    showSeconds(_activeTime);
    _txtTime->object().show();
    _spriteRenderer->setEnabled(true);
    _collider->setTrigger(false);
    _collider->setBoxSize(_colliderNomalRadio);
    selfRigidbody2D->setType(BodyType::dynamic);
}

void MapBomb::step() {
    _tempTime -= Clock::step;
    if (_isBombing) {
        if (_tempTime <= 0) object().hide();
        return;
    }
    if (_tempTime <= 0) return burst();
    if (_tempTime > _tempTxtTime) return;
    showSeconds(_tempTxtTime);
    _tempTxtTime -= 1;
}

void MapBomb::lateFrame() {
    _txtTime->object().setRotation({});  // however it rolls
}

void MapBomb::burst() {
    _isBombing = true;
    _tempTime = _bombTime;
    _txtTime->object().hide();
    _spriteRenderer->setEnabled(false);
    selfRigidbody2D->setType(BodyType::fixed);
    // Something solid that grows at once would tear fighters apart.
    _collider->setTrigger(true);
    _collider->setBoxSize(_colliderBombRadio);
    _effect->play();
    the<Sounds>().play(_audioClip, object().position2());
}

void MapBomb::showSeconds(float left) {
    _txtTime->text = std::to_string(static_cast<int>(std::ceil(left)));
}

void MapBomb::triggerEnter(Collider& other) {
    const PlayerRoot* fighter = _isBombing ? other.object().getAbove<PlayerRoot>() : nullptr;
    if (!fighter) return;
    const Object* hit = &fighter->object();
    if (std::find(_playerRootHash.begin(), _playerRootHash.end(), hit) != _playerRootHash.end()) return;
    _playerRootHash.push_back(hit);
    fighter->barre->TakeDamage(damage);
}
