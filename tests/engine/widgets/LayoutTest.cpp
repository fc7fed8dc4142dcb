#include "engine/widgets/LayoutGroups.h"
#include "engine/widgets/Page.h"

namespace {

std::vector<float> lefts(Page& page, const std::string& path) {
    std::vector<float> all;
    for (const Object* o : page[path].children())
        if (o->ownFlag()) all.push_back(o->toWorld(Rect::boxOf(*o).min).x);
    return all;
}
using Numbers = std::vector<float>;

constexpr const char* row = R"json(
    {"name": "row", "components": {"Rect": {"at": "bottom left", "size": [400, 100]}, "Row": {"gap": 10, "padding": [20, 5]}}, "children": [
        {"name": "a", "components": {"Rect": {"size": [50, 20]}}},
        {"name": "b", "components": {"Rect": {"size": [100, 20]}}},
        {"name": "free", "components": {"Rect": {"free": true, "at": "left", "size": [7, 7]}}},
        {"name": "c", "components": {"Rect": {"size": [50, 20]}}}]}
)json";

TEST(LayoutTest, RowsFollowTheirChildren) {
    Page page(row);
    page.frame();
    EXPECT_EQ(lefts(page, "row"), (Numbers{20, 80, 0, 190}));
    page["row/a"].hide();
    page.get<Rect>("row/b").setWidth(30);
    page.frame();
    EXPECT_EQ(lefts(page, "row"), (Numbers{20, 0, 60}));
    page["row/b"].move({5, 0});
    page.frame();
    EXPECT_EQ(lefts(page, "row"), (Numbers{25, 0, 60}))
        << "what code moves stays as long as nothing else changes";
    page.get<Row>("row").align = {1, 0.5f};
    page.frame();
    EXPECT_EQ(lefts(page, "row"), (Numbers{290, 0, 330}));
    page.get<Row>("row").setEnabled(false);
    page["row/a"].show();
    page.frame();
    EXPECT_EQ(lefts(page, "row")[1], 290);
}

TEST(LayoutTest, SharesTheRoom) {
    Page page(row);
    Row& it = page.get<Row>("row");
    it.share = it.fill = true;
    layOut(it.object());
    EXPECT_EQ(page.get<Rect>("row/b").size(), Vec2(340 / 3.0f, 90));
}

TEST(LayoutTest, SizesFlowUpAndDownAtOnceAndWhileHidden) {
    Page page(R"json(
        {"name": "page", "shown": false, "components": {"Rect": {"at": "top left", "size": [300, 10]}, "Column": {"gap": 10, "fill": true, "padding": 10}, "FitContent": {"wide": false}},
         "children": [
            {"name": "cells", "components": {"Rect": {}, "Grid": {"cell": [80, 50], "gap": 10}, "FitContent": {"wide": false}}, "children": [
                {"name": "1", "components": {"Rect": {}}}, {"name": "2", "components": {"Rect": {}}},
                {"name": "3", "components": {"Rect": {}}}, {"name": "4", "components": {"Rect": {}}}]},
            {"name": "foot", "components": {"Rect": {"size": [0, 30]}}}]}
    )json");
    layOut(page["page"]);
    EXPECT_EQ(page.get<Rect>("page/cells").size(), Vec2(280, 110)) << "three fit side by side";
    EXPECT_EQ(page.get<Rect>("page").size(), Vec2(300, 170));
    EXPECT_EQ(page.middle("page/cells/4"), Vec2(50, 720 - 10 - 85));
    EXPECT_EQ(page.middle("page/foot"), Vec2(150, 720 - 145));
}

// Two prizes stand in the middle of a dialog that has room for four in a line.
TEST(LayoutTest, CellsThatDontFillALineTakeOnlyTheirOwnRoom) {
    Page page(R"json(
        {"name": "cells", "components": {"Rect": {}, "Grid": {"columns": 4, "cell": [80, 50], "gap": 10}, "FitContent": {}}, "children": [
            {"name": "1", "components": {"Rect": {}}}, {"name": "2", "components": {"Rect": {}}}]}
    )json");
    layOut(page["cells"]);
    EXPECT_EQ(page.get<Rect>("cells").size(), Vec2(170, 50));
}

}  // namespace
