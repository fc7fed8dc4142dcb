#include "engine/device/Device.h"

#include "engine/base/Log.h"
#include "engine/device/Reachability.h"
#include "engine/time/Clock.h"

#include <SDL2/SDL.h>
#include <memory>
#include <random>
#include <unistd.h>

namespace engine {

namespace {

using SystemText = std::unique_ptr<char, decltype(&SDL_free)>;

std::string systemLanguage() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    if (!preferred || !preferred->language) return "en";
    return preferred->country ? std::string(preferred->language) + "_" + preferred->country
                              : preferred->language;
}

std::string systemName() {
    char name[256] = {};
    return gethostname(name, sizeof name - 1) == 0 ? name : "device";
}

bool hasWindow() {
    return SDL_WasInit(SDL_INIT_VIDEO);
}

// Looks once a second, and tells only of changes: what a test has set stays.
void followNetwork(Reachability& reachability) {
    reachability = reachabilityOfSystem();
    App::current().at(Stage::input, [&reachability, seen = reachability, next = 0.0]() mutable {
        const double now = the<Clock>().unscaledSeconds();
        if (now < next) return;
        next = now + 1;
        if (const Reachability found = reachabilityOfSystem(); found != seen) reachability = seen = found;
    });
}

}  // namespace

Device::Device() {
    if (!App::current().settings().live) return;
    name = systemName();
    language = systemLanguage();
    followNetwork(reachability);
}

const char* Device::version() {
    return GAME_VERSION;
}

std::string Device::clipboard() const {
    if (!hasWindow()) return _copied;
    const SystemText text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Device::copy(const std::string& text) {
    _copied = text;
    if (hasWindow()) SDL_SetClipboardText(text.c_str());
}

void Device::openLink(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://"))
        return logWarning("\"{}\" is no web page, so it is not opened", address);
    openedLink = address;
    if (App::current().settings().live && SDL_OpenURL(address.c_str()) != 0)
        logWarning("the system can't open \"{}\": {}", address, SDL_GetError());
}

AppSettings settingsOfPlayer(const std::string& game) {
    const SystemText folder(SDL_GetPrefPath(nullptr, game.c_str()), SDL_free);
    if (!folder) logError("there is no place for saved values: {}", SDL_GetError());
    std::random_device chance;
    return {.store = folder ? std::string(folder.get()) + "saved" : "",
            .seed = static_cast<uint64_t>(chance()) << 32 | chance(),
            .live = true};
}

}  // namespace engine
