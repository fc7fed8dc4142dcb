#include "platform/ads/AdListeners.h"

#include "engine/device/Device.h"
#include "engine/prelude.h"

AdListener::AdListener(const char* kind) : _kind(kind), _door(the<MainThread>().door()) {}

void AdListener::note(const std::string& what) const {
    if (the<Device>().logging && !what.empty()) logInfo("NvAdSDK - {} - invoke {}", _kind, what);
}
