// Plays the game as a newcomer does, with two thumbs, and takes a picture of each page on the way.
#include "common/players/Journey.h"
#include "app/Services.h"
#include "common/running/Film.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Painter.h"
#include "engine/object/World.h"
#include "engine/store/Language.h"

#include <cstdio>
#include <filesystem>

namespace {

constexpr const char* usage = R"(usage: tools/journey FOLDER [LANGUAGE] [WIDTHxHEIGHT]

From the first launch through the tutorial to the home page, into fights, shops and settings, and home again. Each page on the way
becomes a picture in FOLDER, and all of them together the sheet "all.png". LANGUAGE is a file in assets/Texts, like German.
)";

}  // namespace

int main(int count, char** arguments) {
    int width = 1280, height = 720;
    if (count < 2 || count > 4 || (count == 4 && std::sscanf(arguments[3], "%dx%d", &width, &height) != 2)) {
        fmt::print(stderr, "{}", usage);
        return 2;
    }
    const std::filesystem::path folder = arguments[1];
    std::filesystem::create_directories(folder);

    App app({.assets = assetsOfProgram()});
    the<Painter>().useImage(width, height);
    if (count > 2) the<Language>().set(arguments[2]);
    startServices();
    the<World>().load("Start");
    int number = 0;
    Film all(width, height);
    Journey journey(app, [&](const std::string& page) {
        Film picture(width, height);
        picture.take();
        all.take();
        picture.save((folder / fmt::format("{:02} {}.png", ++number, page)).string());
    });
    bool isDone = false;
    try {
        journey.play();
        isDone = true;
    } catch (const std::exception& problem) {
        journey.show("stuck");
        fmt::print(stderr, "The journey ends here: {}.\n", problem.what());
    }
    return all.save((folder / "all.png").string()) && isDone ? 0 : 1;
}
