// The game as players start it: a window, the first scene, and the loop.
#include "app/Installation.h"
#include "app/Services.h"
#include "engine/App.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/draw/OwnedSurface.h"
#include "engine/draw/Painter.h"
#include "engine/object/World.h"
#include "engine/sound/Sounds.h"
#include "engine/widgets/Input.h"

#include <SDL2/SDL.h>

#include <chrono>
#include <csignal>
#include <fcntl.h>
#include <string_view>
#include <thread>
#include <unistd.h>

using namespace engine;
using std::chrono::steady_clock;

namespace {

constexpr const char* title = "Sticker Fighters";
constexpr const char* folder = "sticker-fighters";  // for saved values, among the player's data

constexpr int leastWidth = 480, leastHeight = 360;
constexpr std::chrono::milliseconds paceInBackground(33);

constexpr int noDisplay = 3;  // tells ./play to show pictures instead

// Whatever the game was started with: the log mustn't end it when nobody reads, nor get into the next thing
// that is opened.
void settleStreams() {
    std::signal(SIGPIPE, SIG_IGN);
    for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
        if (fcntl(stream, F_GETFD) < 0) open("/dev/null", O_RDWR);  // gets the lowest number that is free
}

// The library also opens windows that nobody can see.
bool hasDisplay() {
    if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver != "offscreen" && driver != "dummy";
}

// The length of a picture on the window's display now: the window's own mode is one for a full screen.
steady_clock::duration pace(SDL_Window* window) {
    SDL_DisplayMode mode;
    const bool known =
        SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode) == 0 && mode.refresh_rate > 0;
    return std::chrono::nanoseconds(1'000'000'000 / (known ? mode.refresh_rate : 60));
}

void setIcon(SDL_Window* window) {
    if (const Picture* icon = resources().get<Picture>("Pictures/Icons/game"))
        SDL_SetWindowIcon(window, OwnedSurface(icon->pixels(1).surface).get());
}

bool isHidden(SDL_Window* window) {
    return SDL_GetWindowFlags(window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

void takeEvents(App& app, bool& inBackground) {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        the<Input>().handle(event);
        if (event.type == SDL_QUIT) app.quitting = true;
        if (event.type != SDL_WINDOWEVENT) continue;
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) inBackground = true;
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) inBackground = false;
    }
}

bool isWhole() {
    const std::string fault = faultOfInstallation();
    if (fault.empty()) return true;
    const std::string text =
        fmt::format("\"assets/{}\" is missing or damaged. Please install the game again.", fault);
    logError("{}", text);
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title, text.c_str(), nullptr);
    return false;
}

// Answers what the program ends with.
int run(SDL_Window* window) {
    AppSettings settings = settingsOfPlayer(folder);
    settings.assets = assetsOfProgram();
    App app(std::move(settings));
    if (!isWhole()) return 1;
    the<Painter>().useWindow(window);
    SDL_SetWindowMinimumSize(window, leastWidth, leastHeight);  // only now: a window made anew forgets it
    setIcon(window);
    if (!the<Sounds>().useDevice()) logInfo("There is no audio device: the game is silent.");
    startServices();
    the<World>().load("Start");
    SDL_ShowWindow(window);

    bool inBackground = false;
    for (auto last = steady_clock::now(); !app.quitting;) {
        const auto now = steady_clock::now();
        takeEvents(app, inBackground);
        const bool hidden = isHidden(window);
        the<Painter>().setHidden(hidden);
        the<Sounds>().setHidden(hidden);
        app.frame(std::chrono::duration<float>(now - last).count());
        last = now;
        // Drawing waits for the display by itself, but not for a hidden window or without a graphics card.
        const auto due = now + (inBackground ? paceInBackground : pace(window));
        if (due - steady_clock::now() > std::chrono::milliseconds(2)) std::this_thread::sleep_until(due);
    }
    return 0;
}

}  // namespace

int main(int, char**) {
    settleStreams();
    if (!hasDisplay()) return noDisplay;
    // Hidden until there is something to show: choosing a canvas may make it anew.
    SDL_Window* window =
        SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, 1280, 720,
                         SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
    if (!window) {
        logError("the window can't be opened: {}", SDL_GetError());
        return 1;
    }
    const int result = run(window);
    SDL_DestroyWindow(window);
    SDL_Quit();
    return result;
}
