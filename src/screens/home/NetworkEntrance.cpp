#include "screens/home/NetworkEntrance.h"

#include "engine/assets/Resources.h"
#include "screens/framework/UIHandler.h"

namespace {
constexpr const char* view = "Prefabs/UI/Network/NetworkTypeSelectView";
}

bool NetworkEntrance::isThere() {
    return resources().prefab(view) != nullptr;
}

void NetworkEntrance::open() {
    UIHandler::make(view, UIHandler::toast());
}

bool NetworkEntrance::offersPass() {
    return false;
}
