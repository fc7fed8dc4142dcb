#include "screens/gold/PlayAdsDialog.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"

namespace {
const Registered<PlayAdsDialog> registered("PlayAdsDialog");
constexpr float tick = 1;  // seconds
}  // namespace

void PlayAdsDialog::describe(Fields& f) {
    f("_txtTime", _txtTime);
    f.operation("OnShow", &PlayAdsDialog::countFrom);
}

void PlayAdsDialog::OnShow(float time, const std::string& sceneID, Done callback, int type, int pos) {
    _startTime = time;
    _tempTime = tick;
    _isCounting = true;
    _closeCallback = std::move(callback);
    _sceneID = sceneID;
    enterType = type;
    position = pos;
    showTime();
    StatUtilEvent::OnPlayAdsEvent("break_show", enterType, position);
}

void PlayAdsDialog::frame() {
    if (!_isCounting) return;
    _tempTime -= the<Clock>().unscaledFrame();
    if (_tempTime > 0) return;
    _startTime -= tick;
    _tempTime += tick;
    showTime();
    if (_startTime <= 0) play();
}

void PlayAdsDialog::showTime() {
    _txtTime->setKey("UI/GradeUp3", static_cast<int>(_startTime));
}

void PlayAdsDialog::play() {
    _isCounting = false;
    const auto done = [dialog = Ref<PlayAdsDialog>(this), callback = _closeCallback](bool wasShown) {
        if (callback) callback(wasShown);
        if (dialog) dialog->OnClose();
    };
    adverts().shownFullScreenVideo(done, _sceneID);
}

void PlayAdsDialog::OnClose() {
    StatUtilEvent::OnPlayAdsEvent("break_close", enterType, position);
    object().destroy();
}
