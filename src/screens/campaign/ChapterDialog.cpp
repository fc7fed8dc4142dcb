#include "screens/campaign/ChapterDialog.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "screens/framework/Effect.h"

void ChapterDialog::press(const Ref<Object>& button, std::function<void()> action) {
    if (isBusy()) return;
    UI::Common::Effect::rebound(button, [this, action = std::move(action)] {
        if (!isBusy()) action();
    });
}

void ChapterDialog::offerVideo(const std::string& place, const std::string& scene,
                               std::function<void()> reward) {
    _videoScene = scene;
    _reward = std::move(reward);
    adverts().EnterAdScenario(place);
    adverts().EnterAdScenario(scene);
}

void ChapterDialog::showVideo(const std::string& reportedAs) {
    const auto reward = [this] {
        if (!isMarked()) _reward();
    };
    if (_video.show(_videoScene, reward, VideoWait::Patience::endless))
        StatUtilEvent::OnEventAdReward(reportedAs);
}
