#include "network/rooms/wayHome.h"

#include "match/round/AdManagerExtend.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/LevelPassManager.h"

void tellLost(bool hasLeft, std::function<void()> goOn) {
    screens().ShowNetworkLoseTip(hasLeft ? "Wifi/Tips/Left" : "Wifi/Tips/Lost", std::move(goOn));
}

void showAdvertOnTheWayHome(std::function<void()> goOn) {
    Ad::AdManagerExtend::showBetweenPages("int_main_show", "main_show", std::move(goOn));
}

void ShowLevelPass() {
    LevelPassManager& pass = LevelPassManager::GetInstance();
    if (!pass.isActive || !pass.CanReceive() || !pass.autoShow) return;
    pass.autoShow = false;
    screens().OpenLevelPassView({}, 0, [] { screens().ShowVersionUpdateDialog(); });
    analytics().OnLevelPassShowEvent("pass_show", "4", 0, 0, 0);
}
