#include "screens/campaign/ChapterDialog.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

#include <utility>

void ChapterDialog::press(const Ref<Object>& button, std::function<void()> action) {
    if (isBusy()) return;
    UI::Common::Effect::rebound(button, [this, action = std::move(action)] {
        if (!isBusy()) action();
    });
}

void ChapterDialog::offerVideo(const std::string& place, const std::string& scene,
                               std::function<void()> reward) {
    _videoScene = scene;
    adverts().EnterAdScenario(place);
    adverts().EnterAdScenario(scene);
    adverts().onAdRewarded.add(this, [this, reward = std::move(reward)] {
        if (std::exchange(_isGetting, false) && !isMarked()) reward();
    });
}

void ChapterDialog::showVideo(const std::string& reportedAs) {
    _isGetting = true;
    if (adverts().showRewardVideo(_videoScene)) StatUtilEvent::OnEventAdReward(reportedAs);
    else UIHandler::ShowNotices("UI/VideoLoading");
}
