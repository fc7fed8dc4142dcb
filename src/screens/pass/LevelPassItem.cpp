#include "screens/pass/LevelPassItem.h"

#include "engine/widgets/Rect.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/LevelPassManager.h"
#include "screens/pass/LevelPassSubItem.h"
#include "screens/pass/LevelPassView.h"

#include <algorithm>

namespace {
const Registered<LevelPassItem> registered("LevelPassItem");
}

void LevelPassItem::describe(Fields& f) {
    f("_imgLevelBG", _imgLevelBG)("_txtLevel", _txtLevel)("_tile", _tile);
    f("_nomalContent", _nomal.content)("_objNomalReceivedButton", _nomal.button);
    f("_advancedContent", _advanced.content)("_objAdvancedReceivedButton", _advanced.button);
    f.operation("OnNomalButtonClick", &LevelPassItem::OnNomalButtonClick);
    f.operation("OnAdvancedButtonClick", &LevelPassItem::OnAdvancedButtonClick);
}

bool LevelPassItem::Track::has(LevelPassType type, int id) const {
    for (size_t i = 0; i < tiles.size(); ++i)
        if (types[i] == type && ids[i] == id) return true;
    return false;
}

bool LevelPassItem::SetData(const PassConfig::Pass& pass, LevelPassType checkType, int checkID) {
    passLevel = pass.level;
    _txtLevel->set(std::to_string(passLevel));
    fill(_nomal, pass.nomalRewardTypes, pass.nomalRewardIDs);
    fill(_advanced, pass.advancedRewardTypes, pass.advancedRewardIDs);
    Rect& card = *object().get<Rect>();
    if (const size_t most = std::max(_nomal.tiles.size(), _advanced.tiles.size()); most > 1)
        card.setWidth(card.size().x * static_cast<float>(most));
    return _nomal.has(checkType, checkID) || _advanced.has(checkType, checkID) ||
           (checkID == 0 && CanReceive());
}

void LevelPassItem::fill(Track& track, const std::vector<LevelPassType>& types, const std::vector<int>& ids) {
    track.types = types;
    track.ids = ids;
    for (size_t i = 0; i < std::min(types.size(), ids.size()); ++i) {
        auto* tile = instantiate(_tile, track.content)->get<LevelPassSubItem>();
        tile->InitItem(passLevel, track.isAdvanced, types[i], ids[i]);
        tile->SetReceivedState(LevelPassManager::GetInstance().HasReceived(passLevel, track.isAdvanced));
        track.tiles.emplace_back(tile);
    }
    showButton(track);
}

void LevelPassItem::showButton(const Track& track) const {
    track.button->show(!track.tiles.empty() &&
                       LevelPassManager::GetInstance().CanReceived(passLevel, track.isAdvanced));
}

void LevelPassItem::SetUnlockData(Color number, Color ground) {
    _txtLevel->color = number;
    _imgLevelBG->color = ground;
}

void LevelPassItem::OnActiveAdvanced() {
    for (const auto& tile : _advanced.tiles) tile->OnActiveAdvanced();
    showButton(_advanced);
}

void LevelPassItem::claim(const Track& track) {
    track.button->hide();
    for (const auto& tile : track.tiles) tile->SetReceivedState(true);
    if (!LevelPassManager::GetInstance().ReceiveReward(passLevel, track.isAdvanced)) return;
    screens().OpenLevelPassRewardView(track.types, track.ids, track.isAdvanced, {});
    parentLevelPassView->ReSetItemContentPos(passLevel);
    parentLevelPassView->CheckAdvancedButtonState();
}
