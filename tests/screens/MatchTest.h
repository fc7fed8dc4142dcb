#pragma once
#include "common/fights/DuelStarter.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/GameBegin.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/GameManager.h"
#include "screens/ScreenTest.h"

// A match as a player sees it, whose rounds end when the test says so.
struct MatchTest : ScreenTest {
    explicit MatchTest(uint64_t seed = 1)
        : MatchTest(AppSettings{.assets = "assets", .store = {}, .seed = seed}) {}
    explicit MatchTest(AppSettings settings) : ScreenTest(std::move(settings)) {
        the<World>().load("Main");
        seconds(0.1f);
    }
    void start(Duel::DuelType type) {
        startDuel(type);
        seconds(0.1f);
        untilGo();
    }
    static GameManager& match() { return *GameManager::Instance(); }
    static GamingPlayerManager& fighters() {
        return *GameBegin::GetInstance()->object().get<GamingPlayerManager>();
    }
    static bool isFight() { return !match().IsGameReadying && !match().IsGameEnd; }
    // Before a level he takes the first weapon that is offered.
    bool untilGo(float atMost = 10) {
        const std::string card = "Canvas/ToastUI/SlotWeaponPicker/cards/1/card";
        for (float s = 0; s < atMost && !isFight(); s += 0.1f)
            if (sees(card)) tap(card);
            else seconds(0.1f);
        return isFight();
    }
    static void knockOut(size_t fighter) { fighters().playerRoots.at(fighter)->barre->SetHp(0); }
    static std::string text(const std::string& path) { return find(path)->get<Text>()->shown(); }

    static inline const std::string result = "Canvas/Center/EndMessage/page/";
    void goOn() { tap(result + "continue"); }
};
