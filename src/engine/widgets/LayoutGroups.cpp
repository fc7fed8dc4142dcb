#include "engine/widgets/LayoutGroups.h"

#include "engine/widgets/Graphic.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<Row> row("Row");
const Registered<Column> column("Column");
const Registered<Grid> grid("Grid");
const Registered<FitContent> fit("FitContent");
}  // namespace

void LayoutGroup::describe(Fields& f) {
    f("gap", gap)("padding", padding)("align", align);
}

std::vector<double> LayoutGroup::facts() const {
    const Vec2 size = rect()->size();
    std::vector<double> facts{size.x,        size.y,         gap,     padding.left, padding.top,
                              padding.right, padding.bottom, align.x, align.y};
    for (const Rect* r : members())
        facts.insert(facts.end(), {static_cast<double>(r->object().number()), r->size().x, r->size().y,
                                   r->pivot().x, r->pivot().y});
    return facts;
}

void LayoutGroup::put(Rect& child, Vec2 corner) {
    const Vec2 size = child.size(), pivot = child.pivot();
    child.setAnchors({0, 1});
    child.setAnchored({corner.x + pivot.x * size.x, -corner.y - (1 - pivot.y) * size.y});
}

// ---- side by side, or one below the other

void Lineup::describe(Fields& f) {
    LayoutGroup::describe(f);
    f("share", share)("fill", fill);
}

Vec2 Lineup::contentSize() const {
    Vec2 size;
    const std::vector<Rect*> all = members();
    for (const Rect* r : all) {
        size.*_along += r->size().*_along;
        size.*_across = std::max(size.*_across, r->size().*_across);
    }
    if (!all.empty()) size.*_along += gap * static_cast<float>(all.size() - 1);
    return size + padding.size();
}

std::vector<double> Lineup::facts() const {
    std::vector<double> facts = LayoutGroup::facts();
    facts.insert(facts.end(), {static_cast<double>(share), static_cast<double>(fill)});
    return facts;
}

void Lineup::arrange() {
    const std::vector<Rect*> all = members();
    const Vec2 room = rect()->size() - padding.size(), place(align.x, 1 - align.y);
    const float count = static_cast<float>(all.size());
    for (Rect* r : all) {
        Vec2 size = r->size();
        if (share) size.*_along = (room.*_along - gap * (count - 1)) / count;
        if (fill) size.*_across = room.*_across;
        r->setSize(size);
    }
    const Vec2 left = room + padding.size() - contentSize();
    Vec2 corner(padding.left, padding.top);
    corner.*_along += left.*_along * place.*_along;
    for (Rect* r : all) {
        Vec2 own = corner;
        own.*_across += (room.*_across - r->size().*_across) * place.*_across;
        put(*r, own);
        corner.*_along += r->size().*_along + gap;
    }
}

// ---- cells

void Grid::describe(Fields& f) {
    LayoutGroup::describe(f);
    f("cell", cell)("columns", columns)("lineGap", lineGap);
}

int Grid::columnsNow() const {
    const float room = rect()->size().x - padding.size().x;
    return columns > 0 ? columns : std::max(1, static_cast<int>((room + gap) / (cell.x + gap) + 1e-3f));
}

// A line that isn't full is as long as its cells.
Vec2 Grid::sizeOf(int columns, size_t children) const {
    const int across = std::min(columns, std::max(1, static_cast<int>(children)));
    const auto lines =
        static_cast<float>((children + static_cast<size_t>(across) - 1) / static_cast<size_t>(across));
    const auto extent = [](float cells, float size, float apart) {
        return std::max(0.0f, cells * (size + apart) - apart);
    };
    return {extent(static_cast<float>(across), cell.x, gap), extent(lines, cell.y, down())};
}

Vec2 Grid::contentSize() const {
    return sizeOf(columnsNow(), members().size()) + padding.size();
}

std::vector<double> Grid::facts() const {
    std::vector<double> facts = LayoutGroup::facts();
    facts.insert(facts.end(), {cell.x, cell.y, static_cast<double>(columns), lineGap});
    return facts;
}

void Grid::arrange() {
    const std::vector<Rect*> all = members();
    const int across = columnsNow();
    const Vec2 left = rect()->size() - contentSize();
    const Vec2 start(padding.left + left.x * align.x, padding.top + left.y * (1 - align.y));
    for (int i = 0; i < static_cast<int>(all.size()); ++i) {
        Rect& r = *all[static_cast<size_t>(i)];
        r.setSize(cell);
        put(r, start + Vec2(static_cast<float>(i % across) * (cell.x + gap),
                            static_cast<float>(i / across) * (cell.y + down())));
    }
}

// ---- as large as what it holds

Vec2 FitContent::contentSize() const {
    for (const Layout* l : object().all<Layout>())
        if (l != this && l->isEnabled()) return l->contentSize();
    const float width = wide ? 0 : rect()->size().x - padding.size().x;
    Vec2 size;
    for (const Graphic* g : object().all<Graphic>()) {
        const Vec2 own = g->contentSize(width);
        size = {std::max(size.x, own.x), std::max(size.y, own.y)};
    }
    return size + padding.size();
}

std::vector<double> FitContent::facts() const {
    const Vec2 size = contentSize();
    return {size.x, size.y, static_cast<double>(wide), static_cast<double>(high)};
}

void FitContent::arrange() {
    const Vec2 now = rect()->size(), content = contentSize();
    rect()->setSize({wide ? content.x : now.x, high ? content.y : now.y});
}

}  // namespace engine
