#include "screens/pass/LevelPassView.h"

#include "engine/widgets/Layout.h"
#include "neighbours/Neighbours.h"
#include "neighbours/VideoWait.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/ShopManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/home/HomePageCtrl.h"
#include "screens/pass/LevelPassItem.h"
#include "screens/shop/ShopOffer.h"

#include <algorithm>
#include <optional>

using Game::PlayerGradeManager;
using UI::Common::Effect;

namespace {

const Registered<LevelPassView> registered("LevelPassView");

// Not the view's own: a video counts also when the view was closed meanwhile.
struct PassVideo : VideoWait {};

LevelPassManager& pass() {
    return LevelPassManager::GetInstance();
}

int grade() {
    return PlayerGradeManager::GetInstance().Level();
}

void reportVideos(const char* event) {
    const auto [step, watched] = pass().GetPassadData();
    StatUtilEvent::OnEventPassAd(event, step, watched);
}

void showTrackOpened() {
    screens().OpenLevelPassRewardView({LevelPassType::AdvancedPass}, {0}, true, {});
}

}  // namespace

void LevelPassView::describe(Fields& f) {
    f("_scroll", _scroll)("_itemContent", _itemContent)("_imgExp", _imgExp)("_imgExpBG", _imgExpBG);
    f("_objLine", _objLine)("_objEnd", _objEnd)("_card", _card)("_transBackButton", _transBackButton);
    f("_objAdvanceBtn", _objAdvanceBtn)("_objUnlock", _objUnlock)("_objAdvancedText", _objAdvancedText);
    f("_objAdvancedImage", _objAdvancedImage)("_txtPrice", _txtPrice)("_videoText", _videoText);
    f("fontLockColor", fontLockColor)("fontUnlockColor", fontUnlockColor);
    f("_lockColor", _lockColor)("_unlockColor", _unlockColor);
    f.operation("OnShow", &LevelPassView::showAt);
    f.operation("OnBackButtonClick", &LevelPassView::OnBackButtonClick);
    f.operation("OnAdvancedButtonClick", &LevelPassView::OnAdvancedButtonClick);
}

void LevelPassView::created() {
    Shop::ShopManager::getInstance().onItemBuy.add(this, &LevelPassView::ProcessBuyProduct);
    _objAdvancedText->show(the<Global>().IAP_ENABLE);
    _objAdvancedImage->show(!the<Global>().IAP_ENABLE);
}

void LevelPassView::OnShow(LevelPassType showType, int showID, std::function<void()> closeCallback) {
    _closeCallback = std::move(closeCallback);
    GetVideoTime();
    showPrice();
    const size_t first = makeCards(showType, showID);
    _objEnd->setLast();
    layOut(object());
    SetExp();
    SetContentPos(first);
}

void LevelPassView::OnBackButtonClick() {
    Effect::rebound(_transBackButton, [this] { close(); });
}

void LevelPassView::close() {
    StatUtilEvent::OnLevelPassCloseEvent("pass_close", pass().GetRewardCount());
    UIHandler::close(object(), _closeCallback);
    UI::MainUI::HomePageCtrl::tellViewClosed();
}

// ---- the strip

// Answers the one to open at.
size_t LevelPassView::makeCards(LevelPassType showType, int showID) {
    std::optional<size_t> wanted;
    for (const PassConfig::Pass& row : ConfigsManager::getInstance().GetPassConfig().passList) {
        auto* card = instantiate(_card, &_itemContent->object())->get<LevelPassItem>();
        if (card->SetData(row, showType, showID) && !wanted) wanted = _levelPassItems.size();
        if (grade() < row.level) card->SetUnlockData(fontLockColor, _lockColor);
        else card->SetUnlockData(fontUnlockColor, _unlockColor);
        card->parentLevelPassView = this;
        _levelPassItems.emplace_back(card);
    }
    const int reached = std::min(grade(), static_cast<int>(_levelPassItems.size()));
    return wanted.value_or(std::max(reached - 1, 0));
}

// Of its middle, from the strip's left end.
float LevelPassView::placeOf(size_t card) const {
    return _levelPassItems[card]->object().localPosition().x;
}

void LevelPassView::SetExp() {
    const auto level = static_cast<size_t>(grade());
    const bool isMax = level >= _levelPassItems.size();
    _objLine->object().show(level > 0 && !isMax);
    if (isMax) return _imgExp->setWidth(_imgExpBG->size().x);
    const float from = level > 0 ? placeOf(level - 1) : 0, to = placeOf(level);
    _imgExp->setWidth(mix(from, to, PlayerGradeManager::GetInstance().GetExpPercentage()));
    _objLine->setAnchored({to - Rect::boxOf(_levelPassItems[level]->object()).size().x / 2, 0});
}

// To the middle of the window, as far as the strip's ends allow.
void LevelPassView::SetContentPos(size_t card) {
    const float window = Rect::boxOf(_scroll->object()).size().x, hidden = _itemContent->size().x - window;
    if (card >= _levelPassItems.size() || hidden <= 0) return;
    _scroll->setPlace({std::clamp((placeOf(card) - window / 2) / hidden, 0.0f, 1.0f), 1});
}

void LevelPassView::moveToFirst(size_t from, bool (LevelPassItem::*fits)() const) {
    for (size_t card = from; card < _levelPassItems.size(); ++card)
        if ((_levelPassItems[card].get()->*fits)()) return SetContentPos(card);
}

void LevelPassView::ReSetItemContentPos(int passLevel) {
    moveToFirst(static_cast<size_t>(passLevel - 1), &LevelPassItem::CanReceive);
}

// ---- the advanced track

void LevelPassView::showPrice() {
    const ShopConfig::ShopItem* row = Shop::Offer::withId(LevelPassManager::LevelPassShopID);
    if (!row) return;
    _productName = row->productId;
    _txtPrice->set(Shop::Offer::price(*row));
}

// The first grades ask for no videos. That isn't a track that was opened.
void LevelPassView::GetVideoTime() {
    const auto [watched, needed] = pass().GetVideoTime();
    _objAdvanceBtn->show(needed != 0);
    _objUnlock->show(needed == 0 && pass().activeAdvanced());
    _videoText->set(fmt::format("{}/{}", watched, needed));
    CheckAdvancedButtonState();
}

void LevelPassView::CheckAdvancedButtonState() {
    _objAdvanceBtn->get<Image>()->grey = pass().GetAdvancedRewardCount() > 0;
}

void LevelPassView::OnAdvancedButtonClick() {
    if (pass().GetAdvancedRewardCount() == 0) {
        Effect::rebound(_objAdvanceBtn, [this] { buy(); });
        return;
    }
    UIHandler::ShowNotices("Pass/TIP");
    moveToFirst(0, &LevelPassItem::AdvancedCanReceive);
    reportVideos("pass_tip");
}

void LevelPassView::buy() {
    if (_productName.empty()) return;
    StatUtilEvent::OnLevelAndGoldEvent("pass_buy");
    if (the<Global>().IAP_ENABLE) return Shop::ShopManager::getInstance().buyItem(_productName);
    the<PassVideo>().show("", [view = Ref<LevelPassView>(this)] {
        countVideo();
        if (view) view->handleSkinAccept();
    });
}

void LevelPassView::countVideo() {
    pass().ActiveAdvancedPass();
    pass().SetVideoTime();
    pass().CheckCanReceive();
}

void LevelPassView::handleSkinAccept() {
    GetVideoTime();
    for (const auto& card : _levelPassItems) card->OnActiveAdvanced();
    if (pass().CanShowPassUnLock(grade())) showTrackOpened();
    reportVideos("pass_ad");
    SetContentPos(static_cast<size_t>(pass().FindCenterPos()));
}

void LevelPassView::ProcessBuyProduct(const ShopConfig::ShopItem& item) {
    if (item.productId != _productName) return;
    pass().ActiveAdvancedPass();
    _objAdvanceBtn->hide();
    _objUnlock->show();
    for (const auto& card : _levelPassItems) card->OnActiveAdvanced();
    showTrackOpened();
    StatUtilEvent::OnLevelAndGoldEvent("pass_unlock");
}
