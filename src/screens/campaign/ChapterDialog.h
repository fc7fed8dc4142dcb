#pragma once
#include "engine/prelude.h"
#include "neighbours/VideoWait.h"

// What the dialogs of the campaign have in common. Each asks for one decision, and takes no press after it.
// It may offer a video, and then hears only of the reward for its own.
class ChapterDialog : public Component {
protected:
    // The button dips, then the action runs.
    void press(const Ref<Object>& button, std::function<void()> action);
    bool isBusy() const { return _isBusy || !counts() || isMarked(); }
    void setBusy() { _isBusy = true; }  // for good: the decision is made

    // `place` is what the adverts' account calls the dialog, `scene` its video.
    void offerVideo(const std::string& place, const std::string& scene, std::function<void()> reward);
    void showVideo(const std::string& reportedAs);  // or tells that there is none

private:
    bool _isBusy = false;
    std::string _videoScene;
    std::function<void()> _reward;  // for the video
    VideoWait _video;
};
