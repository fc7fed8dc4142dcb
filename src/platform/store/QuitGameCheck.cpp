#include "platform/store/QuitGameCheck.h"

#include "engine/device/Device.h"
#include "platform/Phone.h"
#include "platform/store/SDKAndroid.h"

namespace {
const Registered<QuitGameCheck> registered("QuitGameCheck");
}

void QuitGameCheck::frame() {
    if (the<Device>().backPressed() && !the<Phone>().adverts->isInFront()) SDKAndroid::OnAppExit();
}
