#pragma once
#include "engine/prelude.h"

#include <string>

// The player's progress in one record, for an account outside of the device.
struct PlayerData {
    int _level = 0, _exp = 0;
    std::string _LevelPassReceive, _LevelPassAdvancedReceive;
    int _gold = 0;
    std::string _unLockWeapon, _unLockSkin;
    int _survival = 0, _rank = 0;  // rounds in chapters and ranked play
    std::string _nickName;
    int _iconid = 0;
    int _killEasyAiNum = 0, _killNormalAiNum = 0, _killHardAiNum = 0;
    std::string _remedname, _playerdataID;  // the player's id, encrypted and as it is
    int _timestamp = 0;                     // seconds since 1970, UTC
    int _trophyNum = 0, _maxUnlockChapter = 0;

    void DiskToCloud();  // fills it with what is stored
    void describe(Fields& f);
};
