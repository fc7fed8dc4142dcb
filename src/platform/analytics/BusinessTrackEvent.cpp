/*
 * Turns game events into milestone reports, and keeps its counters and once-only marks in the
 * preferences, so that a restart doesn't begin them again. Play time is kept only in memory.
 * `OnInit` must come first, since play time and the day after installation are both measured from
 * the time it takes.
 */
#include "platform/analytics/BusinessTrackEvent.h"

#include "engine/base/Texts.h"
#include "engine/store/Preferences.h"
#include "platform/analytics/StatUtil.h"
#include "profile/common/DateUtil.h"

namespace {

constexpr int64_t day = 24 * 60 * 60;
constexpr int64_t firstPlayTime = 20 * 60, lastPlayTime = 40 * 60, playTimeApart = 10 * 60;  // seconds
constexpr const char* dayAfterInstallation = "Track_launchTime";

int64_t now() {
    return Common::DateUtil::GetTimeStamp(true);
}

void send(const std::string& milestone) {
    Common::StatUtil::onEvent("TF_" + milestone);
}

// Counts one more and reports it, until there are `most`.
void count(const char* key, const std::string& milestone, int most) {
    Preferences& stored = the<Preferences>();
    // With `most` at 5, the fifth call stores 5 and sends it; the sixth gets 6 and leaves before
    // storing, so the number stays at 5.
    const int counted = stored.getInt(key) + 1;
    if (counted > most) return;
    stored.setInt(key, counted);
    send(milestone + std::to_string(counted));
}

// Answers whether this is the first time.
bool once(const char* key) {
    if (the<Preferences>().getInt(key) != 0) return false;
    the<Preferences>().setInt(key, 1);
    return true;
}

}  // namespace

void BusinessTrackEvent::OnInit() {
    _launchTime = now();
    _nextDayTime = _launchTime + day;
    _totalPlayTime = firstPlayTime;
    Preferences& stored = the<Preferences>();
    // Written only while the key is missing: later runs must not move the day.
    if (!stored.has(dayAfterInstallation)) stored.setText(dayAfterInstallation, std::to_string(_nextDayTime));
}

void BusinessTrackEvent::OnEventLevelUp(int level) {
    if (level <= 10) send("levelup_" + std::to_string(level));
}

void BusinessTrackEvent::OnEventFirstTeamBattle() {
    if (once("Track_firstTeamBattle")) send("teamstart");
}

void BusinessTrackEvent::OnEventPKResult(int pkEfficientCount) {
    // An unchanged number means that no further duel counted since the last call.
    if (pkEfficientCount == _pkEfficientCount) return;
    _pkEfficientCount = pkEfficientCount;
    count("Track_pkCount", "realpk_", 11);
}

void BusinessTrackEvent::OnEventGetGoldByAds() {
    send("adreward_freecoin");
}

void BusinessTrackEvent::OnEventBuyWeaponByGold() {
    count("Track_weaponCount", "weaponbuy_", 5);
}

void BusinessTrackEvent::OnEventBuySkinByGold() {
    count("Track_skinCount", "skinbuy_", 5);
}

void BusinessTrackEvent::OnEventShowAds() {
    count("Track_adsCount", "adintcompleted_", 11);
}

// A run that has lasted for a whole day reports no more.
void BusinessTrackEvent::OnEventPlayTime() {
    if (_totalPlayTime > lastPlayTime) return;
    if (now() >= _nextDayTime) {
        _launchTime = now();
        _totalPlayTime = firstPlayTime;
        return;
    }
    // At most one milestone goes out per call. If the first call comes after 45 minutes, it sends
    // playtime_20, and the next one playtime_30. After playtime_40 the target becomes 3000 s, past
    // `lastPlayTime`, and the reports stop.
    if (now() - _launchTime < _totalPlayTime) return;
    send("playtime_" + std::to_string(_totalPlayTime / 60));
    _totalPlayTime += playTimeApart;
}

void BusinessTrackEvent::OnEventSecondLaunchPlay() {
    // The flag isn't stored: it holds only in the run in which `OnEventSceondLaunch` found the
    // day.
    if (_isSceondLaunch) send("day1_playover");
}

// Only the day of the month is compared.
void BusinessTrackEvent::OnEventSceondLaunch() {
    using Common::DateUtil;
    const auto expected = parseNumber<int64_t>(the<Preferences>().getText(dayAfterInstallation));
    if (!expected) return;
    const auto dayOf = [](int64_t time) { return DateUtil::GetFromTimeStampSeconds(time).parts().day; };
    // `once` stands last because it leaves a mark. Asked on a wrong day, it would use up the only
    // report.
    if (dayOf(*expected) != dayOf(now()) || !once("Track_secondLauch")) return;
    _isSceondLaunch = true;
    send("day1");
}
