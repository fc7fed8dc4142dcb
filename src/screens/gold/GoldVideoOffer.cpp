#include "screens/gold/GoldVideoOffer.h"

#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/ItemManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using Gold::GoldManager;

bool GoldVideoOffer::isOpen() {
    return GoldManager::getInstance().canBuyGold();
}

void GoldVideoOffer::showTimes() {
    times->setKey("UI/VideosToday", *UserDataManager::GetInstance().buyGoldTimes);
}

int GoldVideoOffer::GetGoldReceived() const {
    return GoldManager::getInstance().GetGoldReceived();
}

void GoldVideoOffer::offer(const Ref<Object>& button) {
    UI::Common::Effect::rebound(button, [this] { watch(); });
}

void GoldVideoOffer::watch() {
    if (!isOpen()) return UIHandler::ShowNotices("UI/Vediotimes");
    const auto reward = [this] { pay(); };
    if (_video.show(scene(), reward)) StatUtilEvent::OnEventAdReward("chest_freecoin");
    else if (keepsWaiting()) _video.await(reward);
}

void GoldVideoOffer::pay() {
    if (!isOpen()) return;  // another offer has paid for the day's last video
    const int gold = GetGoldReceived();
    GoldManager::getInstance().buyGold(gold);
    paid();
    Item::ItemManager::getInstance().OnShowWithGold(gold);
}
