#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

namespace UI {

// A short notice that slides in within a second of real time. Then it is gone, unless it takes longer to
// read. The next one takes its place.
class NoticeMessage : public Component {
public:
    void describe(Fields& f) override { f("_content", _content); }
    void setMessage(const std::string& message);

private:
    Ref<Text> _content;
};

}  // namespace UI
