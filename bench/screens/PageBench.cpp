#include "../timed.h"
#include "app/Services.h"
#include "engine/App.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Display.h"
#include "engine/draw/Painter.h"
#include "engine/object/World.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/ItemManager.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/UIHandler.h"

#include <algorithm>
#include <benchmark/benchmark.h>

// What a player waits for. Each time anew, since only the first reads templates, letters and pictures.
namespace {

constexpr float frameTime = 1 / 60.0f;

// From the start of the program to the first picture.
void firstPicture(benchmark::State& state) {
    for (auto _ : state)
        state.SetIterationTime(timed([] {
            App app({.assets = assetsOfProgram()});
            the<Painter>().useImage(1280, 720);
            startServices();
            the<World>().load("Start");
            app.frame(frameTime);
            the<Display>().draw();
        }));
}
BENCHMARK(firstPicture)->Iterations(5)->UseManualTime()->Unit(benchmark::kMillisecond);

struct Page {
    const char* name;
    void (*open)();
};
const Page pages[] = {
    {"one player", [] { UI::MainRouteCtrl::GetMainRouteCtrl()->showFunPatternPage(); }},
    {"campaign", [] { UI::MainRouteCtrl::GetMainRouteCtrl()->showLevelPatternPage(); }},
    {"ranked", [] { UI::MainRouteCtrl::GetMainRouteCtrl()->showRankPatternPage(); }},
    {"teams", [] { UI::MainRouteCtrl::GetMainRouteCtrl()->ShowTeamBattlePage(); }},
    {"divisions", [] { screens().OnShow("Prefabs/UI/Rank/DivisionRewardDialog"); }},
    {"level won", [] { screens().OnShow("Prefabs/UI/Level/LevelSuccessResultPage"); }},
    {"settings", [] { screens().OnShow("Prefabs/UI/Setting Layer"); }},
    {"all maps", [] { screens().OnShow("Prefabs/UI/MapSelect/MapSelectView"); }},
    {"unlocking", [] { screens().OnShow("Prefabs/UI/Dialog/UnlockDialog"); }},
    {"profile", [] { UIHandler::ShowPlayerDataView({}, {}); }},
    {"faces", [] { UIHandler::ShowPlayerIconChangeView({}); }},
    {"shop", [] { UIHandler::ShowShopIAP(); }},
    {"season pass", [] { screens().OpenLevelPassView({}, 0, {}); }},
    {"prize wheel", [] { screens().OnShow("Prefabs/UI/TurnTable/TurnTableMainView"); }},
    {"recommendation",
     [] { screens().ShowRecommendWeapon(Weapon::WeaponManager::getInstance().getLockedWeaponList(), {}); }},
    {"free gold", [] { Item::ItemManager::getInstance().OnShowWithFreeGold(); }},
    {"rooms", [] { screens().OnShow("Prefabs/UI/Network/NetworkTypeSelectView"); }},
};

// All that has to be made for the page, up to the end of its first picture: templates, objects, pictures,
// letters. What any picture of it takes is left out: without a window it is drawn in four times the size and
// by the processor.
void openPage(benchmark::State& state) {
    const Page& page = pages[state.range(0)];
    state.SetLabel(page.name);
    for (auto _ : state) {
        App app({.assets = assetsOfProgram()});
        the<Painter>().useImage(1280, 720);
        startServices();
        Game::PlayerGradeManager::GetInstance().SetLevel(10);
        LevelPassManager::GetInstance().autoShow = false;
        Map::MapManager::GetInstance().OnLoad();  // as behind the title, which is skipped here
        the<World>().load("Main");
        for (int i = 0; i < 60; ++i) app.frame(frameTime);
        the<Display>().draw();
        const auto draw = [] { the<Display>().draw(); };
        const double first = timedByProcessor([&] {
            page.open();
            app.frame(frameTime);
            draw();
        });
        state.SetIterationTime(first - std::min(timedByProcessor(draw), timedByProcessor(draw)));
    }
}
BENCHMARK(openPage)
    ->DenseRange(0, std::size(pages) - 1)
    ->Iterations(5)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
