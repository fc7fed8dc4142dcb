#include "screens/wheel/TurnTableView.h"

#include "engine/store/Language.h"
#include "engine/widgets/Rect.h"
#include "neighbours/Neighbours.h"
#include "profile/common/AudioManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/Collection.h"
#include "screens/framework/UIHandler.h"
#include "screens/showcase/PlayerSpine.h"
#include "screens/wheel/TurnTableEulerAnglesZ.h"
#include "screens/wheel/TurnTableItem.h"

#include <algorithm>
#include <cmath>

namespace {

const Registered<TurnTableView> registered("TurnTableView");

constexpr int slotsAround = 32, prizeSlot = 5 * slotsAround;
constexpr float slotDegrees = 360.0f / slotsAround;
// They end left or right of the prize's middle, at once or after a last creep.
constexpr const char* clips[] = {"TurnTableLeft1", "TurnTableLeft2", "TurnTableRight1", "TurnTableRight2"};

size_t wrapped(int place, size_t count) {
    const int length = static_cast<int>(count);
    return static_cast<size_t>((place % length + length) % length);
}

bool isOwned(const TurnTable::TurnTableProbability& prize) {
    for (const Pack::PackItemType type : {Pack::PackItemType::Weapon, Pack::PackItemType::Skin})
        if (const Pack::Collection& all = Pack::Collection::of(type); all.prize() == prize.type)
            return all.isOwned(prize.id);
    return false;
}

void play(const Sound* sound) {
    Audio::AudioManager::Instance().PlayAudioEffect(sound);
}

}  // namespace

void TurnTableView::describe(Fields& f) {
    f("_turnTableAnimator", _turnTableAnimator)("_pointer", _pointer)("_turnTableItems", _turnTableItems);
    f("_turnTableEulerAnglesZ", _turnTableEulerAnglesZ)("_turnTableAudios", _turnTableAudios);
    f("_tickSound", _tickSound)("_stopSound", _stopSound)("_watcher", _watcher)("_objCheer", _objCheer);
    f("_radius", _radius)("_tableAnimatorTime", _tableAnimatorTime);
    f.operation("SetItemData", &TurnTableView::spin);
    f.operation("OnStopped", &TurnTableView::OnStopped).operation("ShowReward", &TurnTableView::ShowReward);
}

void TurnTableView::spin(int tableID, int rewardIndex, int animationClip) {
    if (const auto* wheel =
            ConfigsManager::getInstance().GetTurnTableConfig().GetTurnTableDataConfig(tableID))
        SetItemData(wheel->turnTableProbabilities, rewardIndex, animationClip);
}

void TurnTableView::SetItemData(const Slots& config, int rewardIndex, int animationClip) {
    _turnTableProbabilities = config;
    _rewardIndex = rewardIndex;
    _hadPrize = isOwned(prize());  // it is granted after this
    const int half = static_cast<int>(_turnTableItems.size()) / 2;
    for (int slot = -half; slot <= half; ++slot) put(slot);
    const size_t clip = std::min(static_cast<size_t>(animationClip), std::size(clips) - 1);
    _turnTableAnimator->play(clips[clip]);
    play(_turnTableAudios.at(clip));
    callLater("ShowReward", _tableAnimatorTime);
}

// ---- the ring

void TurnTableView::lateFrame() {
    const float slots = _turnTableEulerAnglesZ->eulerAnglesZ / slotDegrees;
    layRingAround(static_cast<int>(std::ceil(slots)));
    const int pointedAt = static_cast<int>(std::lround(slots));
    if (std::exchange(_pointedAt, pointedAt) != pointedAt) tick();
}

// Only the slots that come in are filled: after a long frame, all.
void TurnTableView::layRingAround(int slot) {
    const int half = static_cast<int>(_turnTableItems.size()) / 2;
    for (int next = std::max(_tableMoveCount + half + 1, slot - half); next <= slot + half; ++next) put(next);
    _tableMoveCount = std::max(_tableMoveCount, slot);
}

void TurnTableView::put(int slot) {
    const Slots& entries = _turnTableProbabilities;
    const auto& entry = entries[wrapped(_rewardIndex - prizeSlot + slot, entries.size())];
    TurnTableItem& item = *_turnTableItems[wrapped(slot, _turnTableItems.size())];
    item.SetUIData(entry.type, entry.id);
    const float degrees = -slotDegrees * static_cast<float>(slot % slotsAround);
    item.object().get<Rect>()->setAnchored(Vec2(0, _radius).rotated(degrees));
    item.object().setLocalRotation(Rotation::aboutZ(degrees));
    item.object().setLast();
}

// A peg has passed the pointer.
void TurnTableView::tick() {
    play(_tickSound);
    _pointer->play("flick");
}

// ---- the end

void TurnTableView::OnStopped() {
    play(_stopSound);
    _objCheer->show();
    _watcher->PlayAnimation("cheer", true);
}

const TurnTable::TurnTableProbability& TurnTableView::prize() const {
    return _turnTableProbabilities[wrapped(_rewardIndex, _turnTableProbabilities.size())];
}

void TurnTableView::ShowReward() {
    const auto goOn = [] {
        if (!UserDataManager::GetInstance().banAds) adverts().shownFullScreenVideo({}, "int_main_show");
    };
    const std::string title = _hadPrize ? the<Language>().text("UI/SPIN/Had") : std::string();
    screens().OpenLevelPassRewardView({prize().type}, {prize().id}, true, goOn, title);
    object().destroy();
}
