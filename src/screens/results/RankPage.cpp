#include "screens/results/RankPage.h"

#include "engine/time/Calls.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/RankBuffRewardVideo.h"

using Rank::RankBuff;
using Rank::RankBuffType;

namespace {
const Registered<RankPage> registered("RankPage");
constexpr float goDelay = 0.3f;  // seconds
}  // namespace

void RankPage::describe(Fields& f) {
    f("honer", honer)("shelter", shelter)("goEvent", goEvent);
    f.operation("btnActiveHoner", &RankPage::btnActiveHoner);
    f.operation("btnActiveShelter", &RankPage::btnActiveShelter);
    f.operation("btnGo", &RankPage::btnGo);
    f.operation("refresh", static_cast<void (RankPage::*)()>(&RankPage::refresh));
}

void RankPage::firstRun() {
    refresh();
    callEvery("refresh", 1, 1, true);
}

void RankPage::btnGo() {
    the<Calls>().after(goDelay, this, [this] { goEvent(); });
}

void RankPage::refresh() {
    refresh(honer, RankBuffType::KratosGlory);
    refresh(shelter, RankBuffType::KratosAegis);
}

void RankPage::refresh(const Plate& plate, RankBuffType type) {
    const RankBuff& buff = Rank::RankManager::getInstance().getRankBuffByType(type);
    plate.active->show(!buff.Over());
    plate.over->show(buff.Over());
    if (buff.Over()) return;
    const bool counts = buff.GetBuffCountType() == Rank::RankBuffCountType::Count;
    const int left = buff.Left();
    plate.label->setKey(counts ? "Division/Title13" : "Division/Title12");
    plate.left->set(counts ? std::to_string(left) : fmt::format("{:02}:{:02}", left / 60, left % 60));
}

void RankPage::offer(RankBuffType type) const {
    if (auto* dialog =
            UIHandler::open<RankBuffRewardVideo>("Prefabs/UI/Rank/RankBuffRewardVideo", UIHandler::toast()))
        dialog->init(type);
}
