#include "platform/store/QuitGameCheck.h"

#include "engine/widgets/Input.h"
#include "platform/Phone.h"
#include "platform/store/SDKAndroid.h"

namespace {
const Registered<QuitGameCheck> registered("QuitGameCheck");
}

void QuitGameCheck::frame() {
    if (the<Input>().backPressed() && !the<Phone>().adverts->isInFront()) SDKAndroid::OnAppExit();
}
