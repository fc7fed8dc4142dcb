#include "platform/store/SDKAndroid.h"

#include "engine/device/Device.h"
#include "platform/Phone.h"

namespace {

NvCommplatform& store() {
    return *the<Phone>().store;
}

void finishLogin(int code, const std::optional<NvAccountInfo>& account) {
    if (!the<Device>().logging) return;
    if (code == 0 && account) logInfo("login succeed: id={}", account->uid);
    else logInfo("login failed");
}

void finishExit(int code) {
    if (code == NvCommplatform::mayExit) the<Device>().quit();
}

}  // namespace

void SDKAndroid::Init() {
    store().init();
}

void SDKAndroid::OnUserAgreed() {
    store().onUserAgreed();
}

void SDKAndroid::OnStartLogin() {
    store().nvLogin({the<MainThread>().door(), finishLogin});
}

void SDKAndroid::OnAppExit() {
    store().nvAppExit({the<MainThread>().door(), finishExit});
}
