#include "engine/store/Language.h"
#include "engine/widgets/Text.h"
#include "match/controls/KeyCap.h"

namespace {

// Where keys are seen, the Text on its object tells what they do. The other text is one with a place for each
// of the keys on `caps`:
//
//     "Text": {"key": "UI/ButtonsTip"}, "KeysTip": {"key": "UI/KeysTip", "caps": "choice/screen/buttons"}
class KeysTip : public Component {
public:
    void describe(Fields& f) override { f("key", _key)("caps", _caps); }
    void created() override;

private:
    std::string _key;
    Ref<Object> _caps;
};

void KeysTip::created() {
    if (!KeyCap::areSeen()) return;
    std::vector<Value> labels;
    for (const KeyCap* cap : _caps->allBelow<KeyCap>(Hidden::include)) labels.emplace_back(cap->label());
    object().get<Text>()->follow(
        [key = _key, labels] { return formatText(the<Language>().text(key), labels); });
}

const Registered<KeysTip> registered("KeysTip");

}  // namespace
