#pragma once
#include "engine/prelude.h"

#include <cstddef>

// What is fixed for this build of the game: its version, the suits that everybody starts with, the colour
// tables, and where fighters stand on a map that does not say so. The few switches that pages pass to each
// other during a run are members of `the<Global>()`.
struct Global {
    static constexpr const char* PKG_NAME = "com.korvanide.tolvaren";
    static constexpr int VER_CODE = 6700;
    static constexpr const char* VER_NAME = "6.7.0";
    static constexpr const char* VERSION_CODE = "6700_9";

    static constexpr int player1DefaultSuit = 46, player1DefaultColor = 6;
    static constexpr int player2DefaultSuit = 46, player2DefaultColor = 5;
    static constexpr int player3DefaultSuit = 46, player3DefaultColor = 9;
    static constexpr int player4DefaultSuit = 46, player4DefaultColor = 10;

    // By the fighter's place, 0 to 3.
    static constexpr Vec3 playerOffset[] = {
        {-5.84f, 5.002f}, {19.48574f, 4.565f}, {19.48574f, 4.565f}, {19.48574f, 4.565f}};
    static constexpr Vec3 mapDefaultPosition[] = {{0, 0}, {-8.42f, 0.44f}, {-16.8f, 10.5f}, {-16.8f, 0.5f}};
    static constexpr Vec3 networkMapDefaultPosition[] = {{0, 0}, {16.92f, 0}, {8.55f, 10.5f}, {8.55f, 0.5f}};

    struct ColorConfig {

        // A suit's colour.
        static constexpr Color skinColors[] = {{0, 0.3882353f, 0.8784314f},
                                               {0.8f, 0.8f, 0.8f},
                                               {0.1f, 0.2f, 0.5f},
                                               {0.4f, 0, 0},
                                               {0, 1, 1},
                                               {1, 0.7f, 0},
                                               {1, 0, 0},
                                               {0.5f, 1, 0.5f},
                                               {1, 0.7f, 1},
                                               {0.3019608f, 0.2980392f, 0.7843138f},
                                               {0.9137256f, 0.2705882f, 0.572549f},
                                               {0, 0, 1},
                                               {0.5f, 0, 0.5f},
                                               {1, 0, 1},
                                               {0.7803922f, 0.7803922f, 0.7803922f},
                                               {0.1176471f, 0.2156863f, 0.6196079f}};
        // Of an item, by its quality. Unlock dialogs have a green of their own; see QualityColorConfig.
        static constexpr Color qualityColors[] = {{0.4352941f, 0.7921569f, 1},
                                                  {0.0941176f, 0.7764706f, 0.0470588f},
                                                  {0, 0.4470588f, 1},
                                                  {0.862745f, 0.145098f, 0.7686274f},
                                                  {0.9607843f, 0.7921568f, 0.105882f},
                                                  {0.9254902f, 0.227451f, 0.227451f}};
        // Of a chapter, by its difficulty - 1.
        static constexpr Color difficultyColors[] = {{0.0745f, 0.949f, 0.30196f},
                                                     {0, 0.75686f, 0.917647f},
                                                     {0.917647f, 0, 0.843137f},
                                                     {0.9607843f, 0.7921569f, 0.1058824f},
                                                     {1, 0.2f, 0.04313726f}};
        // By team: yellow, cyan, red, green.
        static constexpr Color teamBattleColors[] = {{1, 1, 0}, {0, 1, 1}, {1, 0, 0}, {0, 1, 0}};
        static constexpr Color teamBattleOutlineColors[] = {
            {0.43f, 0.343f, 0}, {0, 0.394f, 0.402f}, {0.421f, 0, 0}, {0, 0.402f, 0}};
        static constexpr Color teamBattleGrayColors[] = {
            {0.47f, 0.47f, 0}, {0, 0.47f, 0.47f}, {0.47f, 0, 0}, {0, 0.47f, 0}};
        static constexpr Color teamBattleNoneColor{0.5137255f, 0.5137255f, 0.5137255f};
    };

    struct RankConfig {
        enum class RankBuffCountType { Time, Count };
        static constexpr RankBuffCountType RANK_BUFF_COUNT_TYPE = RankBuffCountType::Time;  // of new buffs
    };

    // Nothing is sold for money: pages that would sell offer gold or a video instead. Only tests and tools
    // switch it on.
    bool IAP_ENABLE = false;
    std::string APPDownLoadPath;        // where a newer version can be had; empty: nowhere
    bool isUpdatedVersion = false;      // it was settled whether to tell the player about one in this run
    bool isSkipGuide = false;           // the tutorial was left before its end
    bool isShowControllerTip = false;   // nothing sets it: the tutorial explains the controls
    bool isShowPlayerNameView = false;  // the home page asks for the player's name when it opens next
};

// The entry of a colour table, or its first one for a number that it has no entry for.
template <size_t count> constexpr Color colorOf(const Color (&table)[count], int index) {
    return table[index >= 0 && static_cast<size_t>(index) < count ? index : 0];
}
