#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

namespace UI {

// A short notice that slides in and is gone after a second, by real time.
class NoticeMessage : public Component {
public:
    void describe(Fields& f) override { f("_content", _content); }
    void setMessage(const std::string& message);

private:
    Ref<Text> _content;
};

}  // namespace UI
