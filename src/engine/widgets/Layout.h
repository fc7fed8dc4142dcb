#pragma once
#include "engine/widgets/Rect.h"

#include <vector>

namespace engine {

// Places the children of its object, or sizes the object by what it holds. This happens late in each frame,
// innermost first, and only where something has changed: a child that code has moved stays there until then.
// Hidden children take no room, those whose Rect is `free` are left alone, as all are while it is disabled.
class Layout : public Component {
public:
    void enabled() override;

    virtual Vec2 contentSize() const = 0;  // what it needs

protected:
    friend class Layouts;
    virtual void arrange() = 0;
    // Everything that it depends on; as long as that stays the same there is nothing to do.
    virtual std::vector<double> facts() const = 0;

    Rect* rect() const { return object().get<Rect>(); }
    std::vector<Rect*> members() const;

private:
    std::vector<double> _last;
};

// Everything below an object is laid out at once, hidden or not, so that places and sizes can be read in the
// next statement. With `anew`, also where nothing has changed: children that code has moved go back.
void layOut(const Object& object, bool anew = true);

}  // namespace engine
