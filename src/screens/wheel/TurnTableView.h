#pragma once
#include "engine/prelude.h"

#include "engine/sound/Sound.h"
#include "engine/time/ClipPlayer.h"
#include "profile/config/TurnTableConfig.h"

#include <vector>

class PlayerSpine;
class TurnTableEulerAnglesZ;
class TurnTableItem;

// The wheel as it turns. The prize was drawn and granted before, so this view covers everything that would
// give it away, and at its end shows it in the reward list. The wheel is so large that only its top is seen:
// a few widgets are handed on from where slots leave the picture to where they come in. Slots are counted on
// through all five turns, and filled so that the prize is in the one where every clip ends.
class TurnTableView : public Component {
public:
    using Slots = std::vector<TurnTable::TurnTableProbability>;

    void describe(Fields& f) override;
    void lateFrame() override;
    void SetItemData(const Slots& config, int rewardIndex, int animationClip);

private:
    void spin(int tableID, int rewardIndex, int animationClip);
    void layRingAround(int slot);
    void put(int slot);
    void tick();
    void OnStopped();
    void ShowReward();
    const TurnTable::TurnTableProbability& prize() const;

    Ref<ClipPlayer> _turnTableAnimator, _pointer;
    Ref<TurnTableEulerAnglesZ> _turnTableEulerAnglesZ;
    std::vector<Ref<TurnTableItem>> _turnTableItems;
    std::vector<const Sound*> _turnTableAudios;  // by clip
    const Sound *_tickSound = nullptr, *_stopSound = nullptr;
    Ref<PlayerSpine> _watcher;
    Ref<Object> _objCheer;  // when it has stopped
    float _radius = 1122;
    float _tableAnimatorTime = 11;  // seconds until the prize is shown

    Slots _turnTableProbabilities;
    int _rewardIndex = 0;
    bool _hadPrize = false;   // before this spin
    int _tableMoveCount = 0;  // the slot in the middle of the widgets
    int _pointedAt = 0;
};
