#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "neighbours/VideoWait.h"
#include "profile/ranked/RankBuff.h"

// Offers a help in ranked play for a video.
class RankBuffRewardVideo : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void init(Rank::RankBuffType type);
    void btnVideo();
    void btnNo() { object().destroy(); }

private:
    void handleWeaponAccept();

    Ref<Object> gloryIcon, aegisIcon;
    Ref<Text> title, detail;
    Ref<Object> _yes;
    Rank::RankBuffType rankBuffType = Rank::RankBuffType::KratosGlory;
    VideoWait _video;
};
