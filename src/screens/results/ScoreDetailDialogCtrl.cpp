#include "screens/results/ScoreDetailDialogCtrl.h"

#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/UIHandler.h"

#include <algorithm>

using Rank::RankPointInfo;
using Rank::RankPointType;

namespace {

const Registered<UI::ScoreDetailDialogCtrl> registered("ScoreDetailDialogCtrl");

struct ScoreDetail : RankPointInfo {
    int count = 1;

    std::string label() const {
        if (rpt == RankPointType::Protect) return the<Language>().text("Division/Protect");
        const std::string key =
            (rankPoint > 0 ? "Division/win" : "Division/defeat") + std::to_string(static_cast<int>(rpt));
        return fmt::format("{}*{}", the<Language>().text(key), count);
    }
};

// Spared losses are one line, the first; of the others those that are alike.
std::vector<ScoreDetail> details() {
    std::vector<ScoreDetail> lines;
    int spared = 0;
    for (const RankPointInfo& info : Rank::RankManager::getInstance().GetRankPointInfos()) {
        if (info.rpt == RankPointType::Protect) {
            spared += info.rankPoint;
            continue;
        }
        const auto same = std::find_if(lines.begin(), lines.end(), [&](const ScoreDetail& line) {
            return line.rpt == info.rpt && line.rankPoint == info.rankPoint;
        });
        if (same != lines.end()) ++same->count;
        else lines.push_back({info});
    }
    if (spared > 0) lines.insert(lines.begin(), {{RankPointType::Protect, spared}});
    return lines;
}

}  // namespace

namespace UI {

void ScoreDetailDialogCtrl::describe(Fields& f) {
    f("_transContent", _transContent)("_gained", _gained)("_lost", _lost);
    f.operation("hide", &ScoreDetailDialogCtrl::hide);
}

void ScoreDetailDialogCtrl::firstRun() {
    for (const ScoreDetail& line : details()) {
        const Object* item = UIHandler::make("Prefabs/UI/Rank/ScoreLineItem", _transContent);
        if (!item) return;
        const int score = line.count * line.rankPoint;
        item->find("Desc")->get<Text>()->follow([line] { return line.label(); });
        Text& points = *item->find("Score")->get<Text>();
        points.set(fmt::format("{}{}", score >= 0 ? "+" : "", score));
        points.color = score >= 0 ? _gained : _lost;
    }
}

}  // namespace UI
