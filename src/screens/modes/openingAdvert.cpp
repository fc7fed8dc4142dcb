#include "screens/modes/openingAdvert.h"

#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

void showOpeningAdvert(const std::string& scene, const std::string& report) {
    if (UserDataManager::GetInstance().banAds) return;
    const auto tell = [report](bool wasShown) {
        if (!wasShown) return;
        analytics().OnEventShowAds();
        analytics().OnEventAdInt(report);
    };
    adverts().shownFullScreenVideo(tell, scene);
}
