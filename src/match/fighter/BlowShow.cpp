#include "match/fighter/BlowShow.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/barre.h"

#include <algorithm>

namespace {
const Registered<BlowShow> registered("BlowShow");
const Registered<BlowSpot> spot("BlowSpot");
}  // namespace

void BlowShow::describe(Fields& f) {
    Drawn::describe(f);
    f("_health", _health)("_middle", _middle)("_star", _star.original);
    f("_fullLoss", _fullLoss)("_leastSize", _leastSize)("_mostSize", _mostSize)("_blows", _blows);
    f("_flashTime", _flashTime)("_starsApart", _starsApart)("_flashesApart", _flashesApart);
}

// Read now, the knock-out won't hold up its own frame.
void BlowShow::created() {
    resources().prefab("Prefabs/Effect/CFX2_EnemyDeathSkull");
}

void BlowShow::enabled() {
    _lastHealth = _unshown = 0;
    _sinceStar = _sinceFlash = 100;
}

void BlowShow::lateFrame() {
    _sinceStar += the<Clock>().frame();
    _sinceFlash += the<Clock>().frame();
    _unshown += std::max(0.0f, _lastHealth - _health->Hp);
    _lastHealth = _health->Hp;
    if (_unshown > 0 && _sinceStar >= _starsApart) show(std::exchange(_unshown, 0.0f));
    _struck.reset();
}

void BlowShow::show(float loss) {
    _sinceStar = 0;
    if (_sinceFlash >= _flashesApart) _sinceFlash = 0;
    const Vec2 place = _struck.value_or(_middle->position2());
    _star.showAt(place, std::min(_mostSize, mix(_leastSize, 1.0f, std::sqrt(loss / _fullLoss))));
    sound(loss, place);
}

// The weapon may have been heard already. Then this one comes too soon, unless it is much louder.
void BlowShow::sound(float loss, Vec2 place) const {
    if (_blows.empty()) return;
    const auto fits = std::ranges::find_if(_blows, [&](const Blow& blow) { return loss <= blow.upTo; });
    const Blow& blow = fits == _blows.end() ? _blows.back() : *fits;
    the<Sounds>().play(blow.sound, place, std::min(1.0f, std::sqrt(loss / blow.upTo)));
}

// Over the parts of his body, but not over what he holds.
void BlowShow::draw(Painter& painter) {
    if (!isFlashing()) return;
    const Color white = paperEdge(mix(0.5f, 0.25f, _sinceFlash / _flashTime));
    for (const Object* part : object().children()) {
        if (!part->get<BlowSpot>()) continue;
        for (const Sprite* sprite : part->allBelow<Sprite>())
            if (sprite->counts() && sprite->edge > 0 && !sprite->object().hasTag("arme"))
                sprite->drawShape(painter, white, sprite->edge);
    }
}

void BlowSpot::collisionEnter(const Collision& c) {
    if (c.points.empty() || !c.otherObject().hasTag("arme")) return;
    if (BlowShow* show = object().getAbove<BlowShow>()) show->struckAt(c.points.front());
}
