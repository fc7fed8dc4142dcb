#pragma once
#include "engine/widgets/Layout.h"

// Layouts for templates:
//
//     "Row": {"gap": 16, "align": "left"}                        "Column": {"gap": 8, "fill": true}
//     "Grid": {"cell": [98, 98], "gap": "$space.gap_cells"}      "FitContent": {"wide": false}
namespace engine {

// What Row, Column and Grid have in common.
class LayoutGroup : public Layout {
public:
    void describe(Fields& f) override;

    float gap = 0;  // between the children
    Margins padding;
    Spot align;  // where the children stand when there is room left

protected:
    std::vector<double> facts() const override;
    // By the upper left corners of both, y down.
    static void put(Rect& child, Vec2 corner);
};

// Children side by side, or one below the other.
class Lineup : public LayoutGroup {
public:
    void describe(Fields& f) override;
    Vec2 contentSize() const override;

    bool share = false;  // the children get equal parts of the length
    bool fill = false;   // and each all of the breadth

protected:
    Lineup(float Vec2::* along, float Vec2::* across) : _along(along), _across(across) {}
    void arrange() override;
    std::vector<double> facts() const override;

private:
    float Vec2::*_along, Vec2::*_across;
};
class Row : public Lineup {
public:
    Row() : Lineup(&Vec2::x, &Vec2::y) { align = {0, 0.5f}; }
};
class Column : public Lineup {
public:
    Column() : Lineup(&Vec2::y, &Vec2::x) { align = {0.5f, 1}; }
};

// Children in cells of one size, from the upper left, line by line.
class Grid : public LayoutGroup {
public:
    Grid() { align = {0, 1}; }
    void describe(Fields& f) override;
    Vec2 contentSize() const override;

    Vec2 cell{100, 100};
    int columns = 0;     // 0: as many as there is room for
    float lineGap = -1;  // between the lines; below 0: as between the cells

protected:
    void arrange() override;
    std::vector<double> facts() const override;

private:
    int columnsNow() const;
    float down() const { return lineGap < 0 ? gap : lineGap; }
    Vec2 sizeOf(int columns, size_t children) const;
};

// Gives its object the size of what it holds: its layout's, else that of its text or picture.
class FitContent : public Layout {
public:
    void describe(Fields& f) override { f("wide", wide)("high", high)("padding", padding); }
    Vec2 contentSize() const override;

    bool wide = true, high = true;
    Margins padding;  // around a text or picture

protected:
    void arrange() override;
    std::vector<double> facts() const override;
};

}  // namespace engine
