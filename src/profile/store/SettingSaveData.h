#pragma once
#include "profile/progression/FunPatternDuelData.h"
#include "profile/progression/LevelPatternDuelData.h"
#include "profile/progression/RankPatternDuelData.h"

#include <string>

enum class ControllerType { LeftHand, RightHand, TwoHand };

namespace Common {

// The player's settings, and what each mode page looked like when it was left.
struct SettingSaveData {
    Duel::FunPatternDuelData funDuelData, twoPlayerFunDuelData;
    Duel::LevelPatternDuelData levelDuelData;
    Duel::RankPatternDuelData rankDuelData;
    bool hasCommented = false;
    bool audioOn = true, bgmOn = true;
    float audioVolume = 10, bgmVolume = 10;  // 0 to 10
    bool adsOn = true;
    std::string language;  // empty: the device's
    bool isLeftCtrl = true;
    std::string name, playerName2;  // player 1, and player 2 on the same device
    int iconid = 46;                // the suit whose picture is the player's
    ControllerType controllerType = ControllerType::LeftHand;

    void describe(Fields& f) {
        f("funDuelData", funDuelData)("twoPlayerFunDuelData", twoPlayerFunDuelData);
        f("levelDuelData", levelDuelData)("rankDuelData", rankDuelData);
        f("hasCommented", hasCommented)("audioOn", audioOn)("audioVolume", audioVolume);
        f("bgmOn", bgmOn)("bgmVolume", bgmVolume)("adsOn", adsOn)("language", language);
        f("isLeftCtrl", isLeftCtrl)("name", name)("playerName2", playerName2);
        f("iconid", iconid)("controllerType", controllerType);
    }
};

}  // namespace Common
