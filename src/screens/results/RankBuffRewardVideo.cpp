#include "screens/results/RankBuffRewardVideo.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using Rank::RankBuffType;

namespace {
const Registered<RankBuffRewardVideo> registered("RankBuffRewardVideo");
}

void RankBuffRewardVideo::describe(Fields& f) {
    f("gloryIcon", gloryIcon)("aegisIcon", aegisIcon)("title", title)("detail", detail)("_yes", _yes);
    f.operation("btnVideo", &RankBuffRewardVideo::btnVideo);
    f.operation("btnNo", &RankBuffRewardVideo::btnNo);
}

void RankBuffRewardVideo::firstRun() {
    adverts().EnterAdScenario("rank_buff_reward");
}

void RankBuffRewardVideo::init(RankBuffType type) {
    rankBuffType = type;
    const bool isAegis = type == RankBuffType::KratosAegis;
    adverts().EnterAdScenario(isAegis ? "rv_buff2" : "rv_buff1");
    aegisIcon->show(isAegis);
    gloryIcon->show(!isAegis);
    title->setKey(isAegis ? "Division/buffer2" : "Division/buffer1");
    if (isAegis) detail->setKey("Division/Title4");
    else detail->setKey("Division/Title3", "<color=#D93E3A>x200%</color>");
}

void RankBuffRewardVideo::btnVideo() {
    UI::Common::Effect::rebound(_yes, [this] {
        const bool isAegis = rankBuffType == RankBuffType::KratosAegis;
        if (_video.show(
                isAegis ? "rv_buff2" : "rv_buff1", [this] { handleWeaponAccept(); },
                VideoWait::Patience::endless))
            StatUtilEvent::OnEventAdReward(isAegis ? "rank_buff2" : "rank_buff1");
    });
}

void RankBuffRewardVideo::handleWeaponAccept() {
    Rank::RankManager::getInstance().activeRankBuff(rankBuffType);
    UIHandler::ShowNotices(rankBuffType == RankBuffType::KratosAegis ? "Division/Title6" : "Division/Title5");
    object().destroy();
}
