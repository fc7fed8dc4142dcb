/*
 * Turns a pure colour into a style sheet key, so {1, 0, 0} asks for paint_of.#FF0000, and keeps
 * its alpha.
 */
#include "match/state/paint.h"

#include "engine/assets/Style.h"

#include <fmt/format.h>

engine::Color paintOf(engine::Color pure) {
    const auto byte = [](float part) { return std::lround(part * 255); };
    const std::string name =
        fmt::format("paint_of.#{:02X}{:02X}{:02X}", byte(pure.r), byte(pure.g), byte(pure.b));
    const engine::Color* paint = engine::the<engine::Style>().color(name);
    return paint ? paint->withAlpha(pure.a) : pure;
}
