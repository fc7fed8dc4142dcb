#include "screens/framework/NoticeMessage.h"

#include "engine/time/Tween.h"
#include "engine/widgets/Rect.h"

#include <algorithm>

namespace {

const Registered<UI::NoticeMessage> registered("NoticeMessage");

constexpr float slideTime = 1, longestStay = 2.5f, readingTime = 0.045f;  // seconds; the last one a letter

// By its bytes: languages with fewer letters have longer ones.
float stayOf(const std::string& message) {
    return std::clamp(readingTime * static_cast<float>(message.size()) - slideTime, 0.0f, longestStay);
}

}  // namespace

namespace UI {

void NoticeMessage::setMessage(const std::string& message) {
    Sequence& slide = sequence(object());
    slide.append(moveYTo(*object().get<Rect>(), 0, slideTime).ease(Ease::quinticOut)).pause(stayOf(message));
    slide.unscaled().onDone([this] { object().destroy(); });
    _content->set(message);
}

}  // namespace UI
