#include "match/round/Init.h"

#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/common/MaskWordManager.h"

namespace {
const Registered<Init> registered("Init");
constexpr float titleTime = 3;  // seconds
}  // namespace

void Init::describe(Fields& f) {
    f("_dontDestroyObjs", _dontDestroyObjs).operation("Go", &Init::Go);
}

void Init::firstRun() {
    the<Device>().logging = false;
    gameCentre().Init();
    analytics().firstLauch = the<Preferences>().getInt("first_open") == 0;
    for (const Ref<Object>& kept : _dontDestroyObjs) kept->survive();
    MaskWordManager::Instance().Init();
    callLater("Go", titleTime, true);
}

void Init::Go() {
    analytics().onEvent("gt_1_startup");
    GameManager::Instance()->OnInit();
}
