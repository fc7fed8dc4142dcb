#include "engine/base/Log.h"

#include <exception>
#include <spdlog/spdlog.h>

namespace engine {

namespace {
thread_local std::function<void(LogLevel, const std::string&)> listening;
}

void log(LogLevel level, const std::string& text) {
    if (listening) return listening(level, text);
    switch (level) {
        case LogLevel::info: spdlog::info("{}", text); break;
        case LogLevel::warning: spdlog::warn("{}", text); break;
        case LogLevel::error: spdlog::error("{}", text); break;
    }
}

void logFailure(const char* where) {
    try {
        throw;
    } catch (const std::exception& e) {
        logError("{} failed: {}", where, e.what());
    } catch (...) {
        logError("{} failed", where);
    }
}

void setLogListener(std::function<void(LogLevel, const std::string&)> listener) {
    listening = std::move(listener);
}

}  // namespace engine
