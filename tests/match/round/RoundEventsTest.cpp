#include "match/round/RoundEvents.h"
#include "app/Services.h"
#include "common/TestApp.h"
#include "match/controls/reportControls.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "platform/Reported.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

#include <iterator>
#include <sstream>

using Duel::DuelType;

TEST(RoundEventsTest, TheyTellHowFarThePlayerIsAndWhatWasChosen) {
    TestApp app;
    startServices();
    GameManager& match = Object::make("GameManager").add<GameManager>();
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.SoloGameCount = 3;
    profile.PkGameCount = 4;
    profile.LevelGameCount = 5;
    for (Duel::FunPatternDuelData* chosen :
         {&profile.settingSaveData->funDuelData, &profile.settingSaveData->twoPlayerFunDuelData}) {
        chosen->map = 0;
        chosen->aiLevel = 6;
        chosen->player1Weapon = 8;
        chosen->player2Weapon = 0;
        chosen->player1Suit = {43, 43, 6};
        chosen->player2Suit = {46, 46, 4};
    }
    Duel::LevelPatternDuelData chapter;
    chapter.chapterId = 2;
    match.duelData = &chapter;
    match.map = 7;
    match.round = match.AiLevel = 3;
    match.GaucheVictory = 1;
    const auto player = " grade_num=l_0 exp_num=exp_0 gold_num=g_15 weapon_num=W_12 ";
    const auto first = [&](DuelType type, void (*report)(const GameManager&)) {
        Reported reported;
        match.duelType = type;
        report(match);
        return reported.events.at(0);
    };
    using testing::UnorderedElementsAreArray;
    const auto words = [](const std::string& text) {
        std::istringstream all(text);
        return std::vector<std::string>(std::istream_iterator<std::string>(all), {});
    };
    const auto says = [&](const std::string& text) {
        return UnorderedElementsAreArray(words(player + text));
    };
    EXPECT_THAT(words(first(DuelType::One, reportRoundStart)),
                says("solo_start level_id=1p_3 weapon_use=S_8 game_score=G_1_0 ai_level=A_6 "
                     "chapter_id=C_random avatar_id=H_43"));
    EXPECT_THAT(words(first(DuelType::Two, reportRoundStart)),
                says("pk_start level_id=2p_4 weapon_use=S_8_0 game_score=G_1_0 chapter_id=C_random "
                     "avatar_id=H_43_46"));
    EXPECT_THAT(words(first(DuelType::Level, reportRoundStart)),
                says("level_gamestart level_id=lv_5 ai_level=A_3 chapter_id=C_2_3"));
    EXPECT_EQ(first(DuelType::One, reportRoundEnd), std::string("solo_end level_id=1p_3") + player +
                                                        "weapon_use=S1_0_0 game_score=G_1_0 ai_level=A_6 "
                                                        "enter_type=E_lose chapter_id=C_7 game_enegy=g_0");
    EXPECT_EQ(first(DuelType::Two, reportRoundEnd),
              std::string("pk_end level_id=2p_4 pk_num=pk_0") + player +
                  "weapon_use=S2_0_0 game_score=G_1_0 enter_type=E_lose chapter_id=C_7 game_enegy=g_0");
}

TEST(RoundEventsTest, ARoundGoesOnWhenItsReportCannotBeMade) {
    TestApp app;
    startServices();
    GameManager& match = Object::make("GameManager").add<GameManager>();
    match.duelType = DuelType::TeamBattle;
    TeamBattleManager::GetInstance().uiTeamPlayerData(1).teamID = 7;
    EXPECT_NO_THROW(reportRoundStart(match));
    EXPECT_NO_THROW(reportRoundEnd(match));
    EXPECT_TRUE(app.logged("The report of a round"));
}

TEST(RoundEventsTest, ThoseOfTheControlsTellHowMuchWasPlayed) {
    TestApp app;
    startServices();
    Object::make("GameManager").add<GameManager>().duelType = DuelType::Two;
    UserDataManager::GetInstance().PkGameCount = 4;
    UserDataManager::GetInstance().PKEfficientCount = 2;
    Reported reported;
    reportControls("controller_edit");
    EXPECT_THAT(reported.events.at(0), testing::HasSubstr("pk_num=pk_2"));
    EXPECT_THAT(reported.events.at(0), testing::HasSubstr("level_id=2p_4"));
}
