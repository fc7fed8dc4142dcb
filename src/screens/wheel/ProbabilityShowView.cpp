#include "screens/wheel/ProbabilityShowView.h"

#include "engine/store/Language.h"
#include "match/state/paint.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/ProbabilityShowConfig.h"
#include "profile/config/QualityColorConfig.h"
#include "screens/wheel/ProbabilityShowItem.h"

namespace {
const Registered<ProbabilityShowView> registered("ProbabilityShowView");
}

void ProbabilityShowView::describe(Fields& f) {
    f("_row", _row)("_transParent", _transParent);
    f.operation("SetData", &ProbabilityShowView::SetData);
    f.operation("OnEmptyClick", &ProbabilityShowView::OnEmptyClick);
}

void ProbabilityShowView::SetData(int showID) {
    const auto* odds = ConfigsManager::getInstance().GetProbabilityShowConfig().GetProbabilityData(showID);
    if (!odds) return;
    for (const ProbabilityShowConfig::ProbabilityDetailData& kind : odds->probabilityDetailDatas)
        instantiate(_row, _transParent)
            ->get<ProbabilityShowItem>()
            ->SetText(the<Language>().text(kind.typeName), kind.probability,
                      paintOf(QualityColorConfig::GetQualityColor(kind.typeColor)));
}
