/*
 * Fetches a notice from the publisher's service and keeps it in the preferences. The first
 * component of the run starts a repeating check in `firstRun`; `check24H` compares the saved stamp
 * with the local clock and, once a day has passed, starts the routine that posts the request and
 * stores the result.
 */
#include "platform/services/LocalTimerManager.h"

#include "engine/draw/Face.h"
#include "engine/store/Preferences.h"
#include "engine/store/Records.h"
#include "engine/time/Calls.h"
#include "engine/time/WallClock.h"
#include "platform/services/FirstOfRun.h"
#include "platform/services/Publisher.h"
#include "profile/common/DateUtil.h"
#include "profile/common/restsUntil.h"
#include "profile/store/Saved.h"

namespace {

const Registered<LocalTimerManager> registered("LocalTimerManager");

constexpr const char* stampKey = "timer.24h";
constexpr const char* client = "NoticeClient";

struct NoticeConfig {
    std::string notice;
    void describe(Fields& f) { f("notice", notice); }
};

constexpr size_t longestNotice = 4000;  // letters

void storeNotice(const std::string& text, bool isNew) {
    // The text is cut by letters, not bytes, so a letter of several bytes stays whole. Of 5000
    // letters the first 4000 remain.
    the<Preferences>().setInt("notice.new", isNew);
    the<Preferences>().setText(LocalTimerManager::noticeKey,
                               textOf(lettersOf(text).substr(0, longestNotice)));
}

}  // namespace

LocalTimerManager* LocalTimerManager::Instance() {
    return the<FirstOfRun<LocalTimerManager>>().instance.get();
}

void LocalTimerManager::created() {
    if (!the<FirstOfRun<LocalTimerManager>>().take(*this)) object().destroy();
}

void LocalTimerManager::firstRun() {
    // A later component, already told to go in `created`, must not start a second timer.
    if (Instance() == this) the<Calls>().every(0, 60, this, [this] { updateMin(); });
}

// The stamp comes before the request: one that fails waits a day too, and there are never two at once.
void LocalTimerManager::check24H() {
    const DateTime now = the<WallClock>().local();
    Saved<DateTime> last(stampKey);
    // Goes on only when nothing is left of the day. With a stamp of Monday 10:00, a check on
    // Tuesday at 9:00 has an hour left and returns.
    if (!Common::DateUtil::CountTimeRemain(restsUntil(last, now), now, {.day = 1}).isZero()) return;
    last = now;
    startRoutine(*this, startGetNotice());
}

Routine LocalTimerManager::startGetNotice() {
    co_await getFromRemote();
}

Routine LocalTimerManager::getFromRemote() {
    Http::Form form = Publisher::introduction();
    form.emplace_back("bucket", "notice");
    const std::string address = the<Publisher>().notice + "/api/v1/fetch";
    HttpAnswer answer;
    co_await the<Http>().post(address, form, answer);
    // A failed request clears the stored notice and its new mark. A body that is no record leaves
    // both as they were.
    if (answer.outcome != HttpAnswer::Outcome::body) {
        Publisher::logFailed(client, answer);
        storeNotice("", false);
    } else if (Publisher::isReadable(client, answer.body)) {
        storeNotice(fromJson<NoticeConfig>(answer.body).notice, true);
    }
}
