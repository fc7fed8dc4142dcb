#include "screens/framework/NoticeMessage.h"

#include "engine/time/Tween.h"
#include "engine/widgets/Rect.h"

namespace {
const Registered<UI::NoticeMessage> registered("NoticeMessage");
}

namespace UI {

void NoticeMessage::setMessage(const std::string& message) {
    moveYTo(*object().get<Rect>(), 0, 1).ease(Ease::quinticOut).unscaled().onDone([this] {
        object().destroy();
    });
    _content->set(message);
}

}  // namespace UI
