#include "screens/gold/GoldVideoButtonItem.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"

namespace {
const Registered<GoldVideoButtonItem> registered("GoldVideoButtonItem");
}

void GoldVideoButtonItem::describe(Fields& f) {
    GoldVideoOffer::describe(f);
    f("goldNum", goldNum);
    f.operation("BtnBuy", &GoldVideoButtonItem::BtnBuy);
}

void GoldVideoButtonItem::created() {
    adverts().EnterAdScenario("gold_video_getter");
    Gold::GoldManager::getInstance().buyGoldCountChangeEvent.add(this, &GoldVideoButtonItem::Refresh);
    Refresh();
}

void GoldVideoButtonItem::Refresh() {
    object().show(isOpen());
    showTimes();
    goldNum->set(fmt::format("+{}", GetGoldReceived()));
}
