#pragma once
#include "engine/device/Device.h"
#include "engine/prelude.h"

namespace Common {

// Remarks of the game itself, as long as the device's log is switched on.
struct KorvaLogger {
    static constexpr const char* TAG = "KorvaLogger";

    static void Log(const std::string& msg) {
        if (the<Device>().logging) logInfo("{} - {}", TAG, msg);
    }
    static void LogWarning(const std::string& msg) {
        if (the<Device>().logging) logWarning("{} - {}", TAG, msg);
    }
};

}  // namespace Common
