/*
 * Checks pictures before the game has to draw them. A drawing is examined twice: its SVG text for
 * elements, size and colours, and its rendered pixels for the free margin inside its box. Which
 * checks apply depends on the folder and on the prefix prop_. A map's colours are not compared
 * with the style sheet but counted over its whole folder.
 */
#include "common/assets/AssetRule.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/Painter.h"

#include <algorithm>
#include <filesystem>
#include <set>

namespace {

constexpr size_t mostBytes = 1600;
constexpr size_t mostColorsOfAMap = 12;

// std::toupper is undefined for negative values, which a plain char may hold, so each letter
// passes through unsigned char.
std::string upper(std::string text) {
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::toupper(c); });
    return text;
}

// What the game's SVG reader leaves out or gets wrong.
void onlyWhatCanBeDrawn(const AssetFile& file, const std::string& svg) {
    for (const char* part : {"<text", "<filter", "<mask", "<clipPath", "<pattern", "<use", "<style", "<image",
                             "class=", "matrix("})
        if (const size_t at = svg.find(part); at != svg.npos)
            reportMistake(file, svg, at, fmt::format("the game can't draw {}", part));
}

// Pairs each colour, in capitals, with the offset of its '#', so that a mistake can be reported in
// place: fill="#1a2b3c" gives "#1A2B3C".
std::vector<std::pair<std::string, size_t>> colorsIn(const std::string& svg) {
    std::vector<std::pair<std::string, size_t>> colors;
    for (size_t at = svg.find('#'); at != svg.npos; at = svg.find('#', at + 1)) {
        if (at > 0 && svg[at - 1] == '(') continue;  // url(#gradient)
        colors.emplace_back(
            upper(svg.substr(at, svg.find_first_not_of("0123456789abcdefABCDEF", at + 1) - at)), at);
    }
    return colors;
}

void onlyTheGamesColors(const AssetFile& file, const std::string& svg) {
    const std::string* style = resources().text("Settings/style");
    for (const auto& [color, at] : colorsIn(svg))
        if (color != "#FFF" && style && upper(*style).find(color) == std::string::npos)
            reportMistake(file, svg, at, fmt::format("the style sheet has no colour {}", color));
}

// Where it paints anything, measured from its box's top left corner in the file's units.
Box painted(const Picture& picture) {
    const Picture::Pixels pixels = picture.pixels(1);
    const OwnedSurface surface(pixels.surface);
    const Vec2 corner = pixels.origin - picture.origin();
    // The box starts inside out. The first painted pixel sets it right, and if there is none, min
    // stays above max, which insideOfItsBox takes as empty.
    Box all{{1e9f, 1e9f}, {-1e9f, -1e9f}};
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x) {
            const auto* pixel = static_cast<const uint8_t*>(surface->pixels) + y * surface->pitch + x * 4;
            if (pixel[3] < 8) continue;
            const Vec2 at = Vec2(static_cast<float>(x), static_cast<float>(y)) - corner;
            all.min = {std::min(all.min.x, at.x), std::min(all.min.y, at.y)};
            // A pixel reaches one unit beyond its own position. In a box 32 wide, a last painted
            // column at 30 leaves a room of 1 and passes, while one at 31 leaves 0 and is cut.
            all.max = {std::max(all.max.x, at.x + 1), std::max(all.max.y, at.y + 1)};
        }
    return all;
}

// A unit stays free on every side, or the picture would be cut; props stand on the lower side of theirs.
void insideOfItsBox(const AssetFile& file, const Picture& picture) {
    const Box box = painted(picture);
    if (box.min.x > box.max.x) return logError("{}: is empty", file.file);
    const bool stands =
        file.path.find("/Props/") != std::string::npos || file.path.find("/prop_") != std::string::npos;
    const Vec2 room = picture.size() - box.max;
    if (box.min.x < 1 || box.min.y < 1 || room.x < 1 || (room.y < 1 && !stands))
        logError("{}: is cut by its box: enlarge the viewBox", file.file);
}

// Parts of a map join their neighbours, and have colours of their own. Widgets are stretched.
const AssetRule drawings("*.svg", [](const AssetFile& file) {
    const Picture* picture = resources().get<Picture>(file.path);
    const std::unique_ptr<std::string> svg = readFile(file.file);
    if (!picture || !svg) return;
    onlyWhatCanBeDrawn(file, *svg);
    if (svg->size() > mostBytes)
        logError("{}: has {} bytes, {} at most: leave out points", file.file, svg->size(), mostBytes);
    const bool ofMap = file.path.starts_with("Pictures/Maps/");
    if (!ofMap) onlyTheGamesColors(file, *svg);
    // Props of a map are drawings that stand alone, so they keep their margin like those outside
    // of maps.
    const bool joins = ofMap && file.path.find("/prop_") == std::string::npos;
    if (!joins && !file.path.starts_with("Pictures/Widgets/")) insideOfItsBox(file, *picture);
});

// The result is dropped: loading the picture is the whole check.
const AssetRule photographs("*.png", [](const AssetFile& file) { resources().get<Picture>(file.path); });

// Matching only the sky lets the rule run once for a map's folder instead of once for each drawing
// in it. The set counts a colour shared by several files once, but #FFF and #FFFFFF as two.
const AssetRule maps("Pictures/Maps/*/sky.svg", [](const AssetFile& sky) {
    const std::filesystem::path folder = std::filesystem::path(sky.file).parent_path();
    std::set<std::string> colors;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (const auto svg = readFile(entry.path()))
            for (const auto& [color, at] : colorsIn(*svg)) colors.insert(color);
    if (colors.size() > mostColorsOfAMap)
        logError("{}: the map has {} colours, {} at most", folder.generic_string(), colors.size(),
                 mostColorsOfAMap);
});

}  // namespace
