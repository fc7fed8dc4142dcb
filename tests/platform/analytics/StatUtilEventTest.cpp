#include "platform/analytics/StatUtilEvent.h"

#include "common/TestApp.h"
#include "engine/device/Device.h"
#include "engine/store/Preferences.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/INetworkDuel.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "platform/Reported.h"
#include "profile/store/UserDataManager.h"

#include <gmock/gmock.h>

using Duel::DuelType;
using testing::ElementsAre;

namespace {

struct GuestDuel : INetworkDuel, Referable {
    bool NetworkPlayerIsReady(bool) const override { return false; }
    bool isHost() const override { return false; }
    void OnRoomBackHome() override {}
};

// A player of grade 12 with 340 coins, and a match on the blackboard.
struct StatUtilEventTest : testing::Test {
    TestApp app;
    GameManager* match = nullptr;
    Reported reported;

    StatUtilEventTest() {
        Preferences& stored = the<Preferences>();
        stored.setInt("PlayerGrade_Level", 12);
        stored.setInt("PlayerGrade_Exp", 7);
        stored.setInt("USER_GOLD_KEY", 340);
        UserDataManager& profile = UserDataManager::GetInstance();
        profile.SoloGameCount = 21;
        profile.PkGameCount = 22;
        profile.RankGameCount = 23;
        profile.LevelGameCount = 24;
        profile.TeamGameCount = 25;
        profile.NetworkGameCount = 26;
        match = &Object::make("match").add<GameManager>();
    }
    std::string last() { return reported.events.empty() ? "" : reported.events.back(); }
};

TEST_F(StatUtilEventTest, EachEventSaysWhatBelongsToIt) {
    const std::string weapons = EventParameters::weapons("").value;
    const std::string online = " param1=p_200", person = " grade_num=l_12 gold_num=g_340";
    const std::string rich = " grade_num=l_12 exp_num=exp_7 gold_num=g_340";
    using E = StatUtilEvent;
    match->duelType = DuelType::Two;

    struct Case {
        std::function<void()> report;
        std::string text;
    };
    const Analytics::TurnTableResult won{1, "Skin_3", 1, 2, 5, 6};
    const std::vector<Case> cases{
        {[] { E::OnEventAdReward("rank_buff1"); },
         "gt_ad_reward weapon_num=" + weapons + " enter_type=rank_buff1" + online},
        {[] { E::OnEventOffLine(); }, "Netoff_Show enter_type=e_2" + rich},
        {[] { E::OnEventFirstCost(5, 12); }, "LT_coinuse" + person + " enter_type=e_512"},
        {[] { E::OnEventPlayGradeUpReward(2); },
         "AD_intreward_play" + person + " game_modle=g_2 enter_type=e_2"},
        {[] { E::OnEventGamingSettingBuff(true, GameSettingType::Gravity); },
         "buff_gravity_change enter_type=e_0"},
        {[] { E::OnShopEvent("shop_purchaseclick", "", ""); },
         "shop_purchaseclick gold_num=g_340 enter_type=e_1 grade_num=g_12 shop_id=s_"},
        {[] { E::OnShopEvent("shop_purchaseclick", "no_ads", "refused"); },
         "shop_purchaseclick gold_num=g_340 enter_type=e_1 grade_num=g_12 shop_id=s_no_ads "
         "fail_reason=s_refused"},
        {[] { E::OnEventStoreGiftShow("shop_noadshow", 0); }, "shop_noadshow gold_num=g_340 grade_num=g_12"},
        {[] { E::OnDailyTaskEvent("task_show", 4); }, "task_show" + rich + " game_modle=m_2 enter_type=t_4"},
        {[&] { E::OnTurnTableRewardEvent("spin_freefinish", won); },
         "spin_freefinish" + person +
             " chapter_id=c_1 shop_id=Skin_3 param1=P_1 enter_type=e_2 version=6700_9 task_id=l_5 "
             "level_id=l_6"},
        {[] { E::OnEventLevelMode("map_ban", 4, -1); },
         "map_ban level_id=2p_22 game_modle=g_2 ban_type=ban_4"},
        {[] { E::OnEventLevelMode("map_close", 4, 6); },
         "map_close level_id=2p_22 game_modle=g_2 ban_type=ban_4 enter_type=e_6"},
        {[] { E::OnPlayerDataCloseEvent("data_close", true); },
         "data_close" + person + " enter_type=e_0 param1=p_1"},
        {[] { E::OnUpdateShowEvent(); }, "update_show enter_type=e_6.7.0 param1=p_99.99.99"},
        {[] { E::OnDCCloseEvent(2); }, "main_dc_close grade_num=l_12 enter_type=E_2 level_id=2p_22"}};
    for (const Case& c : cases) {
        c.report();
        EXPECT_EQ(last(), c.text);
    }
}

TEST_F(StatUtilEventTest, ModesAreToldByTheirRoundsAndNumber) {
    const std::vector<std::pair<DuelType, std::string>> cases{
        {DuelType::One, "1p_21 g_1"},        {DuelType::Two, "2p_22 g_2"},
        {DuelType::Rank, "r_23 g_4"},        {DuelType::Lead, "0p_0 g_0"},
        {DuelType::Level, "lv_24 g_3"},      {DuelType::TeamBattle, "4p_25 g_5"},
        {DuelType::NetworkTwo, "wf_26 g_6"}, {DuelType{}, ""}};
    for (const auto& [type, text] : cases) {
        Analytics::Parameters added;
        StatUtilEvent::SetLevelAndGameModeParam(type, added);
        EXPECT_EQ(added.empty() ? "" : added["level_id"] + " " + added["game_modle"], text);
    }
    GuestDuel duel;
    the<NetworkDuels>().running = &duel;
    match->duelType = DuelType::NetworkTwo;
    StatUtilEvent::OnEventBan("skin_ban", 3, "1");
    EXPECT_EQ(last(), "skin_ban level_id=wf_26 game_modle=g_7 ban_type=ban_3 param1=p_1");
    StatUtilEvent::OnEventLevelMode("map_ban", 3, -1);
    EXPECT_EQ(last(), "map_ban level_id=wf_26 game_modle=g_6 ban_type=ban_3") << "maps are the host's";
}

TEST_F(StatUtilEventTest, WhatHasNoEventIsNotReported) {
    StatUtilEvent::OnEventGamingSettingBuff(true, GameSettingType::DamageMultiplier);
    EXPECT_EQ(last(), "");
}

TEST_F(StatUtilEventTest, AdvertsTellWhetherThereIsInternet) {
    the<Device>().reachability = Reachability::none;
    StatUtilEvent::OnEventAdInt("main_show");
    EXPECT_THAT(last(), testing::EndsWith("enter_type=main_show param1=p_404"));
}

TEST_F(StatUtilEventTest, TeamBattlesTellWhoFightsWithWhat) {
    TeamBattleManager& battle = TeamBattleManager::GetInstance();
    using Type = TeamBattlePlayerType;
    const struct {
        Type type;
        int team, weapon, level;
    } places[] = {
        {Type::Player1, 0, 0, 0}, {Type::AI_Hard, 1, 5, 8}, {Type::None, 0, 0, 0}, {Type::Player2, 1, 12, 0}};
    for (int i = 0; i < 4; ++i) {
        TeamPlayerData& place = battle.uiTeamPlayerData(i);
        place.setType(places[i].type);
        place.teamID = places[i].team;
        place.weaponID = places[i].weapon;
    }
    battle.UpdateDuelTeamData();
    for (TeamPlayerData& fighter : battle.duelTeamPlayerDatas)
        fighter.aiLevel = places[fighter.uiPlayerIndex].level;
    for (GameSetting* setting : {static_cast<GameSetting*>(&GameSettingHelper::Instance().gravity),
                                 static_cast<GameSetting*>(&GameSettingHelper::Instance().map),
                                 static_cast<GameSetting*>(&GameSettingHelper::Instance().hurt)})
        setting->SetToggle(true);
    battle.teamBattleWeaponArray = {3, 5, 7, 12};
    match->map = 9;

    const std::string known = " level_id=4p_25 grade_num=l_12 exp_num=exp_7 gold_num=g_340 weapon_num=" +
                              EventParameters::weapons().value;
    StatUtilEvent::OnEventTeamState("team_start");
    EXPECT_EQ(last(), "team_start" + known +
                          " weapon_use=S5_random_0_0_12 ai_level=A_00_80_0_0 enter_type=e_20_12_0_0 "
                          "param1=p_0_0_0 chapter_id=C_random");
    GameSettingHelper::Instance().map.SetToggle(false);
    StatUtilEvent::OnEventTeamState("team_end");
    EXPECT_EQ(last(), "team_end" + known +
                          " weapon_use=S5_3_5_7_12 ai_level=A_00_80_0_0 enter_type=e_20_12_0_0 "
                          "param1=p_0_1_0 game_enegy=g_0 chapter_id=C_9");
}

}  // namespace
