#pragma once
#include "engine/prelude.h"

#include <functional>

namespace engine {
class Image;
class Picture;
class Toggle;
}  // namespace engine
class ThingPicture;

// One of the faces that a player can choose for his profile, each from a suit. That of a locked suit can't be
// chosen, and tells why. The one in the settings is marked from the beginning; give the toggles a group, and
// the mark follows the choice.
class IconItem : public Component {
public:
    void describe(Fields& f) override;
    void created() override;

    // `selected` gets the suit's number whenever this face is chosen. Without a picture there is nothing to
    // choose, and it hides.
    void Init(const Picture* picture, int index, bool unlock, std::function<void(int)> selected);
    void ChangeBoardColor(Color color);
    int index() const { return _index; }
    Toggle& toggle() const { return *_toggle; }

private:
    void OnToggleSelect(bool on);
    void OnLockClick();

    Ref<Toggle> _toggle;
    Ref<ThingPicture> _iconImg;
    Ref<Image> _board;
    Ref<Object> _lockImg;  // catches the touches of a locked one
    Color _lockedColor;
    int _index = 0;
    std::function<void(int)> _selected;
};
