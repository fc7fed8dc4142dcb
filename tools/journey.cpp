// Plays the game as a player does, with two thumbs, and takes a picture of each page on the way.
#include "common/players/Journey.h"
#include "app/Services.h"
#include "common/players/Career.h"
#include "common/players/LaterEvening.h"
#include "common/players/PrizeEvening.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Painter.h"
#include "engine/object/World.h"
#include "engine/store/Language.h"

#include <cstdio>
#include <filesystem>

namespace {

constexpr const char* usage =
    R"(usage: tools/journey [--later | --prizes | --career] [--seed=N] FOLDER [LANGUAGE] [WIDTHxHEIGHT]

From the first launch through the tutorial to the home page, into fights, shops and settings, and home again. With --later, an evening
at grade 10 instead: the campaign, ranked play and team battles. With --prizes, one with season pass, prize wheel and offers.
With --career, one player's whole way, which takes some minutes; a page that comes again is taken each twelfth time, and there is no sheet.
Each page on the way becomes a picture in FOLDER, and all of them together the sheet "all.png". LANGUAGE is a file in assets/Texts, like
Japanese. With another seed, fights and draws go another way.
)";

// The pictures of one evening, on which the game may be started several times.
class Album {
public:
    std::filesystem::path folder;
    std::string language;
    int width = 1280, height = 720;
    unsigned seed = 1;

    // One run of the game. Answers whether the player came to its end.
    template <class Player> bool run(void (Player::*play)(), const std::string& store = {}) {
        App app({.assets = assetsOfProgram(), .store = store, .seed = seed});
        prepare();
        startServices();
        the<World>().load("Start");
        Player player(app, [this](const std::string& page) { take(page); });
        const bool isDone = tries(player, play);
        return _all->save((folder / "all.png").string()) && isDone;
    }

    bool runCareer(const std::string& store) {
        std::map<std::string, int> times;
        const auto page = [&](const std::string& name) {
            const int time = ++times[name];
            if (time == 1 || time % 12 == 0) take(name, false);
        };
        Career career(
            Career::all(),
            {{.assets = assetsOfProgram(), .store = store, .seed = seed}, [this] { prepare(); }, page});
        const std::vector<std::string> troubles = career.play();
        for (const std::string& trouble : troubles) fmt::print(stderr, "{}\n", trouble);
        fmt::print("{}", career.figures());
        return troubles.empty();
    }

private:
    void prepare() {
        the<Painter>().useImage(width, height);
        if (!_all) _all.emplace(width, height);
        if (!language.empty()) the<Language>().set(language);
    }
    template <class Player> static bool tries(Player& player, void (Player::*play)()) {
        try {
            (player.*play)();
            return true;
        } catch (const std::exception& problem) {
            player.show("stuck");
            fmt::print(stderr, "The journey ends here: {}.\n", problem.what());
            return false;
        }
    }
    void take(const std::string& page, bool isForSheet = true) {
        Film picture(width, height);
        picture.take();
        picture.save((folder / fmt::format("{:02} {}.png", ++_number, page)).string());
        if (isForSheet) _all->takeFrom(picture);
    }

    std::optional<Film> _all;
    int _number = 0;
};

// Those that start the game more than once.
bool playOverSavedValues(Album& album, bool isCareer) {
    const std::filesystem::path saved = album.folder / "saved values";
    std::filesystem::remove_all(saved);
    std::filesystem::create_directories(saved);
    const std::string store = saved / "store";
    const bool isDone =
        isCareer ? album.runCareer(store)
                 : album.run(&LaterEvening::playUntilBreak, store) && album.run(&LaterEvening::playOn, store);
    std::filesystem::remove_all(saved);
    return isDone;
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    const bool isLater = std::erase(words, "--later") > 0, isForPrizes = std::erase(words, "--prizes") > 0;
    const bool isCareer = std::erase(words, "--career") > 0;
    Album album;
    std::erase_if(words, [&](const std::string& word) {
        return std::sscanf(word.c_str(), "--seed=%u", &album.seed) == 1;
    });
    if (words.empty() || words.size() > 3 || words[0].starts_with('-') ||
        (words.size() == 3 && std::sscanf(words[2].c_str(), "%dx%d", &album.width, &album.height) != 2))
        return explain(usage, count, arguments);
    album.folder = words[0];
    if (words.size() > 1) album.language = words[1];
    if (!album.language.empty() && !readFile(assetsOfProgram() + "/Texts/" + album.language + ".txt")) {
        fmt::print(stderr, "There is no language \"{}\" in assets/Texts.\n", album.language);
        return 2;
    }
    std::filesystem::create_directories(album.folder);
    if (isForPrizes) return album.run(&PrizeEvening::play) ? 0 : 1;
    return (isLater || isCareer ? playOverSavedValues(album, isCareer) : album.run(&Journey::play)) ? 0 : 1;
}
