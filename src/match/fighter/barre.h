#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "match/state/Announcing.h"
#include "match/state/IRoundEnd.h"

class PlayerRoot;

// A fighter's health, and the bar that shows it over his head for a while after each change. Whatever hurts
// him comes through `TakeDamage`. When nothing is left he reports it once: that ends the round, in a team
// battle only when one side is left.
class barre : public Announcing {
public:
    void describe(Fields& f) override;
    void step() override;

    void OnInit(IRoundEnd* gameEndCtrl, PlayerRoot* playerRoot);
    void OnGameReset();
    // Parts of a full bar. Who calls it has asked `GameManager::isNotHurtSetting` himself.
    void TakeDamage(float damage);
    void TakeHealing(float heal);
    void SetHp(float hp);  // what the host has told; the last blow of a round is seen, too
    bool isSeen() const;   // it, or the score over it
    void SetPercentageDamage(float percentage) { _percentageDamage = percentage; }

    float Hp = 1;  // 1 is full
    float HpMemo = 1;
    bool stop = false;  // his death is reported
    bool playerOne = false;
    int TimeDisappeair = 0;  // steps for which the bar stays visible
    Ref<Sprite> TexteVert;   // what is left; its width is the health
    Ref<Sprite> TexteRouge;  // the whole bar behind it
    Ref<Object> EndMessage;  // while it is seen, no round ends
    Ref<PlayerRoot> playerRoot;

protected:
    void followHead();
    void showChange();
    void onEnded(bool isPlayer1Win);

private:
    float besideOthers(float size) const;
    void die();
    void showBar(bool shown);

    Ref<IRoundEnd> gameEndCtrl;
    Ref<Sprite> _lost;  // what the last blows took, shrinking slowly behind the rest
    Ref<Object> _headTran;
    float _percentageDamage = 1;  // armour lowers it, weakness raises it
};
