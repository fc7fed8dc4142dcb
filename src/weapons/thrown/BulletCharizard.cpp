#include "weapons/thrown/BulletCharizard.h"

#include "engine/sound/Sounds.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletCharizard> registered("BulletCharizard");
const Online<BulletCharizard> online("NetworkBulletCharizard", {{"PlayEffect", "RPCPlayEffect"}});
constexpr float beyondLeft = 5, beyondRight = 7;  // units
}  // namespace

void BulletCharizard::describe(Fields& f) {
    BulletUltra::describe(f);
    f("_moveToSpeed", _moveToSpeed)("_returnSpeed", _returnSpeed)("_halt", _halt)("FireRate", FireRate);
    f("ProjectilePs", ProjectilePs)("MuzzleFlashPs", MuzzleFlashPs)("SleevesPs", SleevesPs);
    f("_clipFire", _clipFire);
    f.operation("PlayEffect", &BulletCharizard::PlayEffect);
}

float BulletCharizard::outside(float side) {
    return side > 0 ? View().max.x + beyondRight : View().min.x - beyondLeft;
}

Vec2 BulletCharizard::OnCome(const Release& release) {
    _time = 0;
    const Vec2 movetoPos = release.positon + Vec2(-side() * _halt.x, _halt.y);
    const Vec2 startPos(outside(-side()), movetoPos.y);
    Travel(movetoPos, distance(startPos, movetoPos) / _moveToSpeed, [this] { Act(); });
    return startPos;
}

void BulletCharizard::OnStep() {
    if (!_isUpdate || (_time += Clock::step) <= FireRate) return;
    _time = 0;
    announce(&BulletCharizard::PlayEffect);
}

// The view may have moved since it came, and it must not vanish inside it.
void BulletCharizard::OnActed() {
    announce(&BulletCharizard::SetSkillActive, false);
    const Vec2 here = object().position2(), hidePos(outside(side()), here.y);
    const float seconds = distance(here, hidePos) / _returnSpeed;
    Travel(hidePos, seconds, [this] { Leave(); }, Ease::quadraticOut);
}

void BulletCharizard::PlayEffect() {
    for (const Ref<Particles>& puff : {ProjectilePs, MuzzleFlashPs, SleevesPs}) puff->emit(1);
    the<Sounds>().play(_clipFire, object().position2());
}

}  // namespace Game
