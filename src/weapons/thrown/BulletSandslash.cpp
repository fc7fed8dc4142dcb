#include "weapons/thrown/BulletSandslash.h"

#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletSandslash> registered("BulletSandslash");
const Online<BulletSandslash> online("NetworkBulletSandslash");
constexpr float slant = 45;  // degrees
}  // namespace

void BulletSandslash::describe(Fields& f) {
    BulletUltra::describe(f);
    f("_digTime", _digTime)("_depth", _depth);
}

Vec2 BulletSandslash::OnCome(const Release& release) {
    Travel(release.positon, _digTime, [this] { Act(); });
    return release.positon - Vec2(side() * _depth, _depth);
}

void BulletSandslash::SetAppearance(Vec2 positon, float side) {
    BulletUltra::SetAppearance(positon, side);
    GiveWay();
    object().setLayer(_comeEffect->layer());
    _look->setDegrees(side * slant);
}

void BulletSandslash::SetSkillActive(bool active) {
    BulletUltra::SetSkillActive(active);
    object().setLayer(_look->layer());
    _look->setDegrees(0);
}

}  // namespace Game
