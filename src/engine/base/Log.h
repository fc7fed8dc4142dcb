#pragma once
#include <fmt/format.h>

#include <functional>
#include <string>

// What goes wrong is written here, by the developers for the developers. Players never see it.
// Nothing the game can switch off silences errors.
namespace engine {

enum class LogLevel { info, warning, error };

void log(LogLevel level, const std::string& text);
// Names the exception that is being handled right now; to be called inside a catch block only.
void logFailure(const char* where);
// Gets every line of this thread in place of the console. Tests and tools listen here. Empty gives the
// console back.
void setLogListener(std::function<void(LogLevel, const std::string&)> listener);

template <class... Args> void logInfo(fmt::format_string<Args...> text, Args&&... args) {
    log(LogLevel::info, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args> void logWarning(fmt::format_string<Args...> text, Args&&... args) {
    log(LogLevel::warning, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args> void logError(fmt::format_string<Args...> text, Args&&... args) {
    log(LogLevel::error, fmt::format(text, std::forward<Args>(args)...));
}

}  // namespace engine
