#include "app/Services.h"
#include "common/TestApp.h"
#include "common/faultsOfScene.h"
#include "common/players/Journey.h"
#include "common/players/PrizeEvening.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"

#include <gmock/gmock.h>

#include <filesystem>

// Whatever a page says is seen whole in every language, and whatever can be pressed is as large as a thumb.
namespace {

TEST(RoomOnPagesTest, PagesOfANewcomersFirstEvening) {
    TestApp app;
    startServices();
    the<World>().load("Start");
    Journey journey(*app.app, [](const std::string& page) {
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty()) << "on the page \"" << page << '"';
    });
    journey.play();
}

TEST(RoomOnPagesTest, PagesOfAnEveningOfPrizes) {
    TestApp app;
    startServices();
    PrizeEvening(*app.app, [](const std::string& page) {
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty()) << "on the page \"" << page << '"';
    }).play();
}

TEST(RoomOnPagesTest, AllTemplatesAsTheyOpen) {
    for (const auto& file : std::filesystem::recursive_directory_iterator("assets/Prefabs/UI")) {
        if (file.path().extension() != ".json") continue;
        const std::string name =
            std::filesystem::relative(file.path(), "assets").replace_extension().generic_string();
        TestApp app;
        startServices();
        instantiate(resources().prefab(name), instantiate(resources().prefab("Prefabs/UI/Canvas")));
        for (int i = 0; i < 60; ++i) app.app->frame(1 / 60.0f);
        EXPECT_THAT(faultsOfScene(), testing::IsEmpty()) << "in " << name;
    }
}

}  // namespace
