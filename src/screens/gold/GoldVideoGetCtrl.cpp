#include "screens/gold/GoldVideoGetCtrl.h"

#include "neighbours/Neighbours.h"

namespace {
const Registered<GoldVideoGetCtrl> registered("GoldVideoGetCtrl");
}

void GoldVideoGetCtrl::describe(Fields& f) {
    GoldVideoOffer::describe(f);
    f("goldNum", goldNum)("btnEnable", btnEnable)("btnDisable", btnDisable);
    f.operation("refresh", &GoldVideoGetCtrl::refresh).operation("btnBuy", &GoldVideoGetCtrl::btnBuy);
}

void GoldVideoGetCtrl::created() {
    adverts().EnterAdScenario("gold_video_getter");
    refresh();
}

void GoldVideoGetCtrl::refresh() {
    btnEnable->show(isOpen());
    btnDisable->show(!isOpen());
    showTimes();
    goldNum->set(std::to_string(GetGoldReceived()));
}
