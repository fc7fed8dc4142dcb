#pragma once
#include "weapons/parts/PiercingBullet.h"
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/Shooting.h"

namespace Game {

// Throws from both hands in turns while a cross marks where its car is going to drive; then that comes, from
// behind him and through everybody.
class Batarang : public Shooting<> {
public:
    Batarang() : Shooting(_bulletPool) {}
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetSkillActive(bool active) override;
    void SetReadyEffectActive(bool active) override;

private:
    void Throw();
    void ShowCar() { _carPoint->hide(); }
    void SetCarSpeed(float speed) { _car->setSpeed(speed); }

    float _fireInterval = 0.2f;  // seconds
    float _carPointDis = 10;     // units
    Ref<Object> _bulletPre, _otherSkillReadyEffect;
    Ref<Object> _carPoint;                  // lies in the scene,
    Ref<PiercingBullet> _car;               // and so does this
    std::vector<Ref<Object>> _createTrans;  // where they are thrown from, in turns

    BulletPool<StraightBullet> _bulletPool;
    Rhythm _throws;
    size_t _createIndex = 0;
    bool _carMove = false;  // it is on its way
};

}  // namespace Game
