#pragma once
#include "engine/prelude.h"

#include "engine/object/BoundEvent.h"
#include "engine/widgets/Text.h"
#include "profile/ranked/RankBuff.h"

// The two helps in ranked play: how long each still lasts, or the way to a video that brings it.
class RankPage : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void btnActiveHoner() { offer(Rank::RankBuffType::KratosGlory); }
    void btnActiveShelter() { offer(Rank::RankBuffType::KratosAegis); }
    void btnGo();  // says `goEvent` a moment later

    BoundEvent<> goEvent;

private:
    struct Plate {
        Ref<Object> active, over;
        Ref<Text> label, left;
        void describe(Fields& f) { f("active", active)("over", over)("label", label)("left", left); }
    };
    void refresh();
    static void refresh(const Plate& plate, Rank::RankBuffType type);
    void offer(Rank::RankBuffType type) const;

    Plate honer, shelter;
};
