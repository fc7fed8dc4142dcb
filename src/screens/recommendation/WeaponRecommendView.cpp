#include "screens/recommendation/WeaponRecommendView.h"

#include "engine/store/Preferences.h"
#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/Purchase.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/recommendation/WeaponRecommendItem.h"

#include <algorithm>

using Ad::AdManagerExtend;
using Weapon::WeaponManager;

namespace {

const Registered<WeaponRecommendView> registered("WeaponRecommendView");

Pack::Purchase purchaseOf(int weapon) {
    return {Pack::PackItemType::Weapon, weapon, Pack::Events::Place::recommendation};
}

// Who fights with surprises keeps them, and the next one is this weapon.
void takeIntoNextRound(int weapon) {
    const GameManager& match = *GameManager::Instance();
    // Who came by the page for two and switched to one player there fights with that page's record.
    auto* const fought = dynamic_cast<Duel::FunPatternDuelData*>(match.duelData);
    if (match.duelType != Duel::DuelType::One || !fought) return;
    if (fought->player1Weapon == 0) {
        WeaponManager::getInstance().tempRandomID = weapon;
        return;
    }
    fought->player1Weapon = weapon;
    UserDataManager::GetInstance().SaveSettingSaveData();
}

}  // namespace

void WeaponRecommendView::describe(Fields& f) {
    f("_itemParent", _itemParent)("_itemPrefab", _itemPrefab);
    f.operation("OnShow", &WeaponRecommendView::showFirst);
    f.operation("OnCloseButtonClick", &WeaponRecommendView::OnCloseButtonClick);
}

void WeaponRecommendView::OnShow(const std::vector<int>& lockWeaponList, std::function<void()> callback) {
    closeCallback = std::move(callback);
    std::string offered;
    for (const int id : lockWeaponList) {
        auto* card = instantiate(_itemPrefab, _itemParent)->get<WeaponRecommendItem>();
        card->SetData(id);
        card->clickCallback = std::bind_front(&WeaponRecommendView::press, this);
        offered += fmt::format("{}_", id);
    }
    StatUtilEvent::OnRecommendWeaponEvent("recommend_show", offered);
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::WeaponRecommend, true);
    the<Preferences>().setText("open_shop_type", "3");
}

// So many of the weapons that are for sale, whatever they cost: for pictures of the view.
void WeaponRecommendView::showFirst(int count) {
    const WeaponManager& weapons = WeaponManager::getInstance();
    std::vector<int> ids = weapons.getLockedWeaponList();
    std::erase_if(ids, [&](int id) { return weapons.getWeaponSource(id) != UnlockItemSource::GOLD; });
    ids.resize(std::min(ids.size(), static_cast<size_t>(count)));
    OnShow(ids, {});
}

void WeaponRecommendView::destroyed() {
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::WeaponRecommend, false);
}

// ---- buying

void WeaponRecommendView::press(int id, const Ref<Object>& button) {
    if (isBuyClick || !purchaseOf(id).isAffordable()) return;
    isBuyClick = UI::Common::Effect::rebound(button, [this, id] { buy(id); });
}

// The dialog of what was bought takes the place of this view, which ends with it.
void WeaponRecommendView::buy(int id) {
    isBuyClick = purchaseOf(id).pay();
    if (!isBuyClick) return;
    StatUtilEvent::OnRecommendWeaponEvent("recommend_click", std::to_string(id));
    const auto answer = [view = Ref<WeaponRecommendView>(this), id](bool isUse) {
        if (view) view->OnItemClick(id, isUse);
    };
    object().hide();
    purchaseOf(id).showWon(object().parent(), std::bind_front(answer, true), std::bind_front(answer, false));
}

void WeaponRecommendView::OnItemClick(int id, bool isUse) {
    if (isUse) takeIntoNextRound(id);
    close(id);
}

// ---- on with the match

void WeaponRecommendView::OnCloseButtonClick() {
    if (!isBuyClick) close(0);
}

void WeaponRecommendView::close(int bought) {
    if (object().isMarked()) return;
    UIHandler::close(object(), closeCallback);
    StatUtilEvent::OnRecommendWeaponCloseEvent("recommend_close", bought);
}
