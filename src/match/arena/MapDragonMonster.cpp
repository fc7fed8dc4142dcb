#include "match/arena/MapDragonMonster.h"

#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"
#include "engine/time/Tween.h"

namespace {
const Registered<MapDragonMonster> registered("MapDragonMonster");
constexpr Color black{0, 0, 0, 1}, white{1, 1, 1, 1};
}  // namespace

void MapDragonMonster::describe(Fields& f) {
    f("_eyes", _eyes)("_dragon", _dragon)("_dragonMouse", _dragonMouse);
    f("_objUpPower", _objUpPower)("_objUpPower2", _objUpPower2)("_objWarning", _objWarning);
    f("_boomEffect", _boomEffect)("_dizzyEffect", _dizzyEffect)("_storageEffect", _storageEffect);
    f("_hideTime", _hideTime)("_showTime", _showTime)("_storageTime", _storageTime)("_dizzyTime", _dizzyTime);
    f("_eyeTweenTime", _eyeTweenTime)("_showMonsterTime", _showMonsterTime);
    f.operation("RpcHideMonster", &MapDragonMonster::HideMonster);
    f.operation("RpcShowMonster", &MapDragonMonster::ShowMonster);
    f.operation("RpcStorageMonster", &MapDragonMonster::StorageMonster);
    f.operation("RpcDizzyMonster", &MapDragonMonster::DizzyMonster);
}

void MapDragonMonster::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    using enum MapDragonMonsterType;
    switch (_monsterType) {
        case Hide: return enter(Show, &MapDragonMonster::ShowMonster, _hideTime);
        case Show: return enter(Storage, &MapDragonMonster::StorageMonster, _showTime);
        case Storage: return enter(Dizzy, &MapDragonMonster::DizzyMonster, _storageTime);
        case Dizzy: return enter(Hide, &MapDragonMonster::HideMonster, _dizzyTime);
    }
}

// Once the present state has lasted so many seconds.
void MapDragonMonster::enter(MapDragonMonsterType next, void (MapDragonMonster::*show)(), float after) {
    if (_tempTime + Clock::moment < after) return;
    _tempTime = 0;
    _monsterType = next;
    announce(show);
}

void MapDragonMonster::ResetMap() {
    _tempTime = 0;
    _monsterType = MapDragonMonsterType::Hide;
    HideMonster();
}

void MapDragonMonster::HideMonster() {
    for (Sprite* part : {_dragon.get(), _dragonMouse.get()}) {
        killTweens(part->object());  // a round may end while it comes out
        part->color = black;
    }
    _dragonMouse->object().show();
    for (Object* part : {_objUpPower.get(), _objUpPower2.get(), _objWarning.get()}) part->hide();
    for (const Ref<Sprite>& eye : _eyes) {
        killTweens(eye->object());
        eye->object().show();
        eye->color = white;
        fadeTo(*eye, 0, _eyeTweenTime).backAndForth();
    }
    for (Particles* effect : {_boomEffect.get(), _dizzyEffect.get(), _storageEffect.get()}) effect->stop();
}

void MapDragonMonster::ShowMonster() {
    for (Sprite* part : {_dragon.get(), _dragonMouse.get()}) colorTo(*part, white, _showMonsterTime);
    for (const Ref<Sprite>& eye : _eyes) {
        killTweens(eye->object());
        fadeTo(*eye, 0, _showMonsterTime);
    }
}

void MapDragonMonster::StorageMonster() {
    _storageEffect->play();
    _objWarning->show();
}

void MapDragonMonster::DizzyMonster() {
    _storageEffect->stop();
    _dizzyEffect->play();
    _boomEffect->play();
    _objWarning->hide();
    _dragonMouse->object().hide();
    _objUpPower->show();
    _objUpPower2->show();
}
