// Shows what the player would see, without a display.
#include "app/Services.h"
#include "common/fights/skipControlQuestions.h"
#include "common/neighbours/ScriptedCloud.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "common/running/openPage.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Style.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Display.h"
#include "engine/object/World.h"
#include "engine/store/Language.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/WidgetCanvas.h"
#include "neighbours/Neighbours.h"

#include <algorithm>
#include <cstdio>
#include <limits>
#include <map>

namespace {

constexpr const char* usage =
    R"usage(usage: tools/picture SCENE-OR-TEMPLATE [--touch SCRIPT] [--at SECONDS ...] [--size 1280x720]
       [--language English] [--saved KEY=VALUE ...] [--call "OnInit(5)" ...] [--board 10] --out FILE.png

Takes a picture of a running scene, like Playground, or of a template, like Prefabs/Fighter: as it begins, or after so many
seconds. Several times make a film strip with the time under each picture. --saved gives the player a past, such as
USER_GOLD_KEY=2480 or PlayerGrade_Level=12. A page or a dialog lies on the game's canvas, as Canvas/NAME, and --call tells
it what its opener would. --board signs the player in, with so many entries in the list of the best.

SCRIPT is a file that touches the screen and presses keys meanwhile. Each line has a second and what happens then. A place is
an object by its path, or units from the top left corner of a picture 1280 wide:

    0.5 tap Canvas/Home/Solo
    1.0 drag 640 500 to 640 200 in 0.4
    2.0 down 1 100 620       # finger 1
    2.5 move 1 160 620
    3.0 up 1
    3.0 press W              # the key, by its name on an English keyboard
    3.5 release W
    4.0 type Anna
)usage";

// With an account whose list of the best has so many entries.
void signIn(int entries) {
    auto account = std::make_unique<ScriptedCloud>();
    account->isSignedIn = true;
    account->board = ScriptedCloud::boardOf(entries);
    the<Neighbours>().cloud = std::move(account);
}

constexpr float frameTime = 1 / 60.0f;

struct Wish {
    std::string subject, touch, language, out;
    std::vector<std::string> saved, calls;
    std::vector<double> times;
    std::optional<int> board;
    int width = 1280, height = 720;
};

bool readSize(const std::string& text, Wish& wish) {
    // Catches anything after the height: 1280x720 fills two fields, 1280x720p fills three and is
    // refused. Both sides must be from 16 to 8000.
    char rest = 0;
    return std::sscanf(text.c_str(), "%dx%d%c", &wish.width, &wish.height, &rest) == 2 &&
           std::clamp(wish.width, 16, 8000) == wish.width && std::clamp(wish.height, 16, 8000) == wish.height;
}

bool readTimes(const std::vector<std::string>& texts, Wish& wish) {
    for (const std::string& text : texts) {
        char* end = nullptr;
        wish.times.push_back(std::strtod(text.c_str(), &end));
        // Refuses words that are no number or have something behind it. Written as a negation, the
        // comparison also refuses nan, which would spoil the sorting.
        if (text.empty() || *end || !(wish.times.back() >= 0)) return false;
    }
    // The game runs forward only, so the pictures must be asked for in the order of time.
    std::sort(wish.times.begin(), wish.times.end());
    return !texts.empty();
}

bool read(int count, char** arguments, Wish& wish) {
    std::map<std::string, std::vector<std::string>> options;
    std::string option;
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        // The entry is made even if no value follows, so that an option left bare is still checked
        // below. A word belongs to the last option before it, which is why the scene or template
        // must come first.
        if (word.starts_with("--")) options[option = word];
        else options[option].push_back(word);
    }
    for (const auto& [name, values] : options) {
        // Options that take one value fall through to the last branch, and so to false, when they
        // have none or several.
        const bool one = values.size() == 1;
        if (name.empty() && one) wish.subject = values[0];
        else if (name == "--touch" && one) wish.touch = values[0];
        else if (name == "--language" && one) wish.language = values[0];
        else if (name == "--out" && one) wish.out = values[0];
        else if (name == "--board" && one && (wish.board = parseNumber<int>(values[0]))) continue;
        else if (name == "--saved") wish.saved = values;
        else if (name == "--call") wish.calls = values;
        else if (name == "--size" && one && readSize(values[0], wish)) continue;
        else if (name == "--at" && readTimes(values, wish)) continue;
        else return false;
    }
    // Only without --at, since an --at without times was refused above.
    if (wish.times.empty()) wish.times = {0};
    return !wish.subject.empty() && !wish.out.empty();
}

// Whole numbers are stored as such, all else as texts.
void save(const std::vector<std::string>& values) {
    for (const std::string& entry : values) {
        // Without an equals sign the key is the whole entry and the value is empty: npos is cut to
        // the last character, and one further is the end.
        const size_t equals = entry.find('=');
        const std::string key = entry.substr(0, equals),
                          value = entry.substr(std::min(equals, entry.size() - 1) + 1);
        if (const std::optional<int> number = parseNumber<int>(value))
            the<Preferences>().setInt(key, *number);
        else the<Preferences>().setText(key, value);
    }
}

// What is drawn before the camera's background.
Box seen(const Camera& camera) {
    the<Display>().draw();
    const OwnedSurface picture(the<Painter>().copy());
    const auto pixel = [&](int x, int y) {
        return *reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(picture->pixels) +
                                                  y * picture->pitch + x * 4);
    };
    constexpr float far = std::numeric_limits<float>::max();
    // Inside out at first, so that the first pixel found sets both corners. It stays so if nothing
    // is seen, which addCamera notices by max lying below min.
    Box all{{far, far}, {-far, -far}};
    for (int y = 0; y < picture->h; ++y)
        for (int x = 0; x < picture->w; ++x) {
            // The top left pixel stands for the background, so the thing must not reach into that
            // corner.
            if (pixel(x, y) == pixel(0, 0)) continue;
            const Vec2 at = camera.toWorld({static_cast<float>(x), static_cast<float>(y)});
            all.min = {std::min(all.min.x, at.x), std::min(all.min.y, at.y)};
            all.max = {std::max(all.max.x, at.x), std::max(all.max.y, at.y)};
        }
    return all;
}

// Finds the thing from afar, then comes close, with some room for it to move in.
void addCamera() {
    Camera& camera = Object::make("camera").add<Camera>();
    camera.background = *the<Style>().color("stage");
    camera.size = 40;
    // From afar the thing covers few pixels, so its bounds are coarse. The second pass measures it
    // again from close by.
    for (int i = 0; i < 2; ++i) {
        const Box box = seen(camera);
        if (box.max.x < box.min.x) return;
        const Vec2 screen = the<Painter>().pixels();
        camera.object().setPosition(box.center());
        // The size is half the height shown, so 0.75 leaves half as much again around the thing: 2
        // units high are shown in a height of 3. Its width is converted by the shape of the
        // picture, and 0.1 keeps the size above 0.
        camera.size = std::max({box.size().y, box.size().x * screen.y / screen.x, 0.1f}) * 0.75f;
    }
}

bool start(App& app, const Wish& wish) {
    // A scene goes before a template of the same name.
    if (!resources().file("Scenes/" + wish.subject, {".json"}).empty()) {
        skipControlQuestions();
        the<World>().load(wish.subject);
        app.frame(0);
        return true;
    }
    const Object* prefab = resources().prefab(wish.subject);
    if (!prefab) {
        fmt::print(stderr, "There is neither a scene nor a template \"{}\" in assets.\n", wish.subject);
        return false;
    }
    // A page has a Rect but no canvas of its own, so openPage has to put it on one. A template
    // with --call goes this way too, page or not, because openPage is what takes the calls.
    const bool isPage = prefab->get<Rect>() && !prefab->get<WidgetCanvas>();
    if (!(isPage || !wish.calls.empty() ? openPage(wish.subject, wish.calls) : instantiate(prefab)))
        return false;
    app.frame(0);
    // A template that brings its own camera keeps it.
    if (!Camera::ofScene()) addCamera();
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    Wish wish;
    if (!read(count, arguments, wish)) return explain(usage, count, arguments);
    App app({.assets = assetsOfProgram()});
    Film film(wish.width, wish.height);
    // Saved values and language come before the services and the scene, so that these find them
    // when they begin.
    save(wish.saved);
    if (!wish.language.empty()) the<Language>().set(wish.language);
    startServices();
    if (wish.board) signIn(*wish.board);
    if (!start(app, wish)) return 1;
    if (!wish.touch.empty()) {
        const std::unique_ptr<std::string> script = readFile(wish.touch);
        if (!script) {
            fmt::print(stderr, "The script {} can't be read.\n", wish.touch);
            return 1;
        }
        the<Input>().play(*script);
    }
    // Stops at the frame nearest to the wished time: for 0.5 it waits until 0.4917, which makes 30
    // frames even if the sum of the small steps falls a little short. For 0 no further frame is
    // run.
    for (const double time : wish.times) {
        while (the<Clock>().unscaledSeconds() < time - frameTime / 2) app.frame(frameTime);
        film.take();
    }
    return film.save(wish.out) ? 0 : 1;
}
