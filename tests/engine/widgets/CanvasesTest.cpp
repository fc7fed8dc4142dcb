#include "engine/widgets/Page.h"

#include "engine/widgets/Canvases.h"
#include "engine/widgets/Image.h"

namespace {

class Counted : public Graphic {
public:
    void draw(Painter&, const Affine&, const View&) override { ++times; }
    int times = 0;
};
const Registered<Counted> counted("Counted");

TEST(CanvasesTest, OnlyWhatAPageHidesWholeIsNotPainted) {
    Page page(R"json(
        {"name": "below", "components": {"Counted": {}}},
        {"name": "page", "components": {"CanvasGroup": {}}, "children": [{"name": "ground", "components": {"Rect": {"at": "fill"}, "Image": {}}}]},
        {"name": "above", "components": {"Counted": {}}}
    )json");
    page.showOn(1280, 720);
    Object& ground = page["page/ground"];
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"just come, to be ready when the page closes", [] {}},
        {"hidden whole", [] {}},
        {"fades", [&] { page.get<CanvasGroup>("page").alpha = 0.9f; }},
        {"half clear", [&] { ground.get<Image>()->color.a = 0.5f; }},
        {"turned", [&] { ground.setDegrees(45); }},
        {"too small", [&] { ground.setLocalScale({0.99f, 1, 1}); }},
        {"closed", [&] { ground.hide(); }},
    };
    for (const auto& [name, change] : cases) {
        change();
        for (const char* who : {"below", "above"}) page.get<Counted>(who).times = 0;
        the<Canvases>().draw(the<Painter>());
        EXPECT_EQ(page.get<Counted>("above").times, 1) << name;
        EXPECT_EQ(page.get<Counted>("below").times, name == cases[1].first ? 0 : 1) << name;
        page.get<CanvasGroup>("page").alpha = ground.get<Image>()->color.a = 1;
        ground.setDegrees(0);
        ground.setLocalScale({1, 1, 1});
    }
}

}  // namespace
