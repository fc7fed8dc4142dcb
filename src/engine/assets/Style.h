#pragma once
#include "engine/App.h"
#include "engine/base/Value.h"
#include "engine/base/Vec.h"

#include <string_view>

namespace engine {

// "#RRGGBB" or "#RRGGBBAA"; also "0xRRGGBB", as some texts write it.
bool parseColor(std::string_view text, Color& color);

// The style sheet, "Settings/style": colours, sizes and spacing that pages, fighters and maps share. Whoever
// changes the look changes it there.
class Style {
public:
    void load();
    // By name, "accent", or by group and name, "paints.red"; nothing when there is none.
    const Color* color(std::string_view name) const;
    // By path, "space.margin".
    float number(std::string_view path, float fallback = 0) const;
    const Value& operator[](std::string_view path) const;

private:
    Value _sheet;
    std::vector<std::pair<std::string, Color>> _colors;
};

}  // namespace engine
