/*
 * Measures the switch to the first tab of the weapon page. Each of the 20 rounds builds the App,
 * the services and the page anew with the clock stopped, and lets it run only for the switch, one
 * frame and one picture.
 */
#include "app/Services.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Display.h"
#include "engine/draw/Painter.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/Toggle.h"
#include "profile/progression/FunPatternDuelData.h"
#include "screens/collections/WeaponAndSkinPack.h"

#include <benchmark/benchmark.h>

namespace {

// What a player waits for who touched the tab: the cells of all weapons, and the first picture with them.
void openWeaponBoard(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        {
            App app({.assets = assetsOfProgram()});
            the<Painter>().useImage(1280, 720);
            startServices();
            the<Preferences>().setInt("FIRST_SHOW_WEAPON", 1);
            const Object* page = resources().prefab("Prefabs/UI/Pack/WeaponAndSkinPack");
            auto* pack = instantiate(page, instantiate(resources().prefab("Prefabs/UI/Canvas")))
                             ->get<Pack::WeaponAndSkinPack>();
            Duel::FunPatternDuelData record;
            pack->init(&record);
            // A frame and a picture before the clock runs, so that what the page needs without the
            // tab is not counted.
            app.frame(0.016f);
            the<Display>().draw();
            state.ResumeTiming();
            pack->pickers.front()->setOn(true);
            app.frame(0.016f);
            the<Display>().draw();
            // Stopped before the block closes, as the App is torn down there.
            state.PauseTiming();
        }
        state.ResumeTiming();
    }
}
BENCHMARK(openWeaponBoard)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
