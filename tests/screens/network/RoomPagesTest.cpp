#include "common/neighbours/UnansweredAdverts.h"
#include "common/network/TwoGames.h"
#include "common/turnAway.h"
#include "engine/device/Device.h"
#include "engine/network/RoomManager.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/TextField.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "neighbours/Neighbours.h"
#include "profile/common/MaskWordManager.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"
#include "screens/ScreenTest.h"
#include "screens/maps/MapPickerCtrl.h"
#include "screens/network/NetworkPatternPageCtrl.h"

#include <unistd.h>

using testing::HasSubstr;

namespace {

const std::string toast = "Canvas/ToastUI/", page = "Canvas/NetworkPatternPage/safe/", top = "Canvas/top/";

void chooseNetwork() {
    instantiate(resources().prefab("Prefabs/UI/Network/NetworkTypeSelectView"),
                ScreenTest::find("Canvas/ToastUI"));
}

// Two devices on one network, each with the whole game, whose players only touch and look.
struct RoomPagesTest : testing::Test {
    RoomPagesTest() {
        games.both([] {
            startServices();
            MaskWordManager::Instance().Init();
            UserDataManager::GetInstance().Guide = 1;
            Object::make("GameManager").add<GameManager>();
            the<World>().load("Main");
            App::current().step();
            chooseNetwork();
        });
        games.frames(30);
    }
    static bool sees(const std::string& path) { return ScreenTest::sees(path); }
    static std::string text(const std::string& path) { return ScreenTest::find(path)->get<Text>()->shown(); }
    void tap(GameThread& game, const std::string& path) {
        game.run([&] {
            const Object* o = ScreenTest::find(path);
            ASSERT_TRUE(o && o->isShown()) << path;
            the<Input>().down(1, o->toWorld(Rect::boxOf(*o).center()));
            the<Input>().up(1);
        });
        games.frames(20);
    }
    void write(GameThread& game, const std::string& path, const std::string& text) {
        game.run([&] { ScreenTest::find(path)->get<TextField>()->setText(text); });
    }
    void open(const std::string& password = {}) {
        tap(host, toast + "NetworkTypeSelectView/safe/open/create");
        write(host, toast + "NetworkRoomSettingView/safe/form/password", password);
        tap(host, toast + "NetworkRoomSettingView/safe/form/create");
    }
    // Rooms are found over this machine's own network, which doesn't wait for the games' clock.
    template <class Is> bool untilHeard(Is is) {
        const auto isSoon = [&] {
            if (is()) return true;
            usleep(1000);
            return false;
        };
        return games.until(joiner, isSoon, 2000);
    }
    void join() {
        tap(joiner, toast + "NetworkTypeSelectView/safe/join/search");
        ASSERT_TRUE(untilHeard([] { return sees(row); }));
        tap(joiner, row + "/join");
    }
    void startMatch() {
        open();
        join();
        tap(joiner, page + "start/go");
        tap(host, page + "start/go");
        games.frames(30);
    }
    static inline const std::string row = toast + "NetworkRoomJoinView/safe/board/list/content/room";

    TwoGames games;
    GameThread &host = games.hostThread(), &joiner = games.joinerThread();
};

TEST_F(RoomPagesTest, ALockedRoomIsFoundAndOpensToWhoKnowsThePassword) {
    open("Toast 7");
    host.run([] { EXPECT_TRUE(sees(page + "nobody") && !sees(page + "right")); });
    join();
    const std::string dialog = toast + "NetworkRoomPasswordView";
    joiner.run([&] {
        EXPECT_THAT(text(row + "/name"), HasSubstr("'s room"));
        EXPECT_EQ(text(row + "/people"), "1/2");
        EXPECT_TRUE(sees(row + "/lock") && sees(dialog));
    });
    write(joiner, dialog + "/panel/password", "toast 7");
    tap(joiner, dialog + "/panel/buttons/enter");
    EXPECT_TRUE(games.joiner([&] { return sees(dialog) && sees(toast + "NoticeMessage"); }));
    write(joiner, dialog + "/panel/password", "Toast 7");
    tap(joiner, dialog + "/panel/buttons/enter");
    joiner.run([&] {
        EXPECT_FALSE(sees(dialog) || sees(toast + "NetworkRoomJoinView"));
        EXPECT_TRUE(sees(page + "left") && sees(page + "right"));
    });
    host.run([] { EXPECT_TRUE(!sees(page + "nobody") && sees(page + "right")); });
}

TEST_F(RoomPagesTest, EnterAfterThePasswordOpensTheRoom) {
    tap(host, toast + "NetworkTypeSelectView/safe/open/create");
    tap(host, toast + "NetworkRoomSettingView/safe/form/password");
    host.run([] {
        the<Input>().type("Toast 7");
        the<Input>().press("Return");
    });
    games.frames(20);
    EXPECT_TRUE(games.host([] { return sees(page + "nobody"); }));
    join();
    EXPECT_TRUE(games.joiner([] { return sees(toast + "NetworkRoomPasswordView"); }));
}

TEST_F(RoomPagesTest, WithoutANetworkBothAreToldSoAndGoOn) {
    games.both([] { the<Device>().reachability = Reachability::none; });
    open();
    EXPECT_TRUE(games.host([] { return sees(toast + "NoticeMessage") && sees(page + "nobody"); }));
    join();
    EXPECT_TRUE(games.joiner([] { return sees(toast + "NoticeMessage") && sees(page + "right"); }));
}

TEST_F(RoomPagesTest, WhoClosesTheListIsNotDraggedIntoARoom) {
    games.line.set({.delay = 1});
    open();
    join();
    tap(joiner, toast + "NetworkRoomJoinView/safe/close");
    games.frames(300);
    joiner.run([] {
        EXPECT_TRUE(sees(toast + "NetworkTypeSelectView"));
        EXPECT_FALSE(sees("Canvas/NetworkPatternPage") || the<Network>().clientActive());
    });
}

// The list has closed, and the host has not told yet what is in the room.
TEST_F(RoomPagesTest, WhoTapsOnOnHisWayIntoTheRoomOpensNoOtherPage) {
    const auto placeOf = [](const std::string& path) {
        const Object* o = ScreenTest::find(path);
        return o->toWorld(Rect::boxOf(*o).center());
    };
    const auto touch = [this](Vec2 at) {
        joiner.run([at] {
            the<Input>().down(1, at);
            the<Input>().up(1);
        });
    };
    const Vec2 onePlayer = games.joiner([&] { return placeOf("Canvas/HomePage/safe/left/solo"); });
    games.line.set({.delay = 0.05});
    open();
    tap(joiner, toast + "NetworkTypeSelectView/safe/join/search");
    ASSERT_TRUE(untilHeard([] { return sees(row); }));
    touch(games.joiner([&] { return placeOf(row + "/join"); }));
    ASSERT_TRUE(games.until(joiner, [] { return the<Network>().clientActive(); }));
    for (int i = 0; i < 10; ++i) {
        touch(onePlayer);
        games.frames(2);
    }
    games.frames(20);
    joiner.run([] { EXPECT_TRUE(sees(page + "right") && !sees("Canvas/FunPatternPage")); });
}

TEST_F(RoomPagesTest, BothGetReadyAndOnlyTheHostStarts) {
    open();
    join();
    EXPECT_FALSE(games.host([] { return sees(page + "start/go"); }));
    EXPECT_EQ(games.joiner([] { return text(page + "start/go/label"); }), "Ready");
    tap(joiner, page + "start/go");
    EXPECT_EQ(games.joiner([] { return text(page + "start/go/label"); }), "Cancel");
    EXPECT_TRUE(games.host([] { return sees(page + "start/go") && sees(page + "right/ready"); }));

    tap(joiner, "Canvas/NetworkPatternPage/pack/right/weapons");
    joiner.run([] { EXPECT_TRUE(sees(page + "start/go")) << "who is ready can't choose another weapon"; });
    tap(joiner, page + "start/go");
    EXPECT_FALSE(games.host([] { return sees(page + "start/go") || sees(page + "right/ready"); }));
}

TEST_F(RoomPagesTest, WhoCancelsBeforeTheHostHasAnsweredIsNotReady) {
    open();
    join();
    games.line.set({.delay = 0.3});
    tap(joiner, page + "start/go");
    tap(joiner, page + "start/go");
    games.frames(20);
    EXPECT_EQ(games.joiner([] { return text(page + "start/go/label"); }), "Ready");
    games.frames(30);
    EXPECT_FALSE(games.host([] { return sees(page + "right/ready"); }));
    EXPECT_EQ(games.joiner([] { return text(page + "start/go/label"); }), "Ready");
}

TEST_F(RoomPagesTest, WhatIsChosenIsSeenThereAndKeptHere) {
    open();
    join();
    joiner.run([] {
        auto* own = ScreenTest::find("Canvas/NetworkPatternPage")->get<UI::MainUI::NetworkPatternPageCtrl>();
        own->ChooseWeaponEvent(false, 8);
        own->ChooseSkinEvent(false, 3);
    });
    host.run([] { ScreenTest::find(page + "middle/map")->get<UI::MainUI::MapPickerCtrl>()->onChanged(2); });
    tap(host, page + "middle/gravity/on");
    games.both([] {
        const auto& duel = dynamic_cast<Duel::NetworkDuelData&>(*GameManager::Instance()->duelData);
        EXPECT_EQ(duel.player2Weapon, 8);
        EXPECT_EQ(duel.player2Suit.dressIndex, 3);
        EXPECT_EQ(duel.map, 2);
        EXPECT_TRUE(GameSettingHelper::Instance().networkGravity.IsOpen());
    });
    joiner.run([] {
        const NetworkDuelSaveData& kept = UserDataManager::GetInstance().networkDuelData;
        EXPECT_EQ(kept.WeaponID, 8);
        EXPECT_EQ(kept.PlayerSuit->dressIndex, 3);
        EXPECT_EQ(kept.Map, 0) << "that is the host's";
        EXPECT_FALSE(the<Preferences>().has("GameNetworkGravitySetting")) << "so is this";
    });
    const auto mapHeight = [] {
        return Rect::boxOf(*ScreenTest::find(page + "middle/map/picture")).size().y;
    };
    EXPECT_GT(games.joiner(mapHeight), games.host(mapHeight) + 30) << "it has the room of the host's hint";
    tap(joiner, page + "middle/damage/on");
    EXPECT_FALSE(games.host([] { return GameSettingHelper::Instance().networkHurt.IsOpen(); }));
}

TEST_F(RoomPagesTest, ARudeNameIsReadByNobodyElse) {
    games.both([] { UserDataManager::GetInstance().settingSaveData->name = "Fuckface"; });  // since long
    open();
    join();
    const auto plate = [](const char* side) { return text(page + side + "/place/plate/label"); };
    EXPECT_EQ(games.host([&] { return plate("right"); }), "*face");
    EXPECT_EQ(games.joiner([&] { return plate("left"); }), "*face");

    const std::string own = page + "left/place/name";
    tap(host, own);
    write(host, own, "Bullshit 7");
    host.run([&] { ScreenTest::find(own)->get<TextField>()->endEdit(); });
    games.frames(20);
    EXPECT_EQ(games.joiner([&] { return plate("left"); }), "* 7");
    EXPECT_EQ(games.host([] { return UserDataManager::GetInstance().settingSaveData->name; }), "* 7");
}

TEST_F(RoomPagesTest, EitherPlayerEndsABreakForBoth) {
    startMatch();
    const std::string mask = "Canvas/Center/pause mask";
    tap(joiner, top + "safe/toolbar/pause");
    EXPECT_TRUE(games.joiner([&] { return sees(top + "paused/panel") && !sees(mask); }));
    EXPECT_TRUE(games.host([&] { return sees(mask) && the<Clock>().stopped(); }));
    tap(host, top + "safe/toolbar/pause");
    tap(host, top + "paused/panel/continue");
    games.both([&] {
        EXPECT_FALSE(sees(top + "paused") || sees(mask) || the<Clock>().stopped());
        EXPECT_TRUE(sees(top + "safe/toolbar/pause"));
    });
}

// Else his picture would stand still while he is beaten.
TEST_F(RoomPagesTest, WhenABreakEndsAllThatWasOpenedFromItCloses) {
    startMatch();
    const std::pair<std::string, std::string> pages[] = {
        {top + "paused/panel/editor/edit", "Canvas/controls/editor"},
        {top + "safe/toolbar/setting", toast + "SettingLayer"},
        {top + "safe/toolbar/home", toast + "AlertDialog"}};
    for (const auto& [button, opened] : pages) {
        tap(joiner, top + "safe/toolbar/pause");
        games.frames(20);  // home comes a little later
        tap(joiner, button);
        EXPECT_TRUE(games.joiner([&] { return sees(opened); })) << opened;
        tap(host, top + "safe/toolbar/pause");
        tap(host, top + "paused/panel/continue");
        games.both([&] {
            EXPECT_FALSE(sees(opened) || sees(top + "paused") || the<Clock>().stopped()) << opened;
            EXPECT_TRUE(sees(top + "safe/toolbar/pause")) << opened;
        });
    }
}

TEST_F(RoomPagesTest, WhoStaysAfterAllEndsNobodysBreak) {
    startMatch();
    const auto stands = [] { return the<Clock>().stopped(); };
    ASSERT_TRUE(games.until(host, [] { return !GameManager::Instance()->IsGameReadying; }));
    host.run([] {
        ScreenTest::find("Game MANAGER")->get<GamingPlayerManager>()->playerRoots[1]->barre->TakeDamage(10);
    });
    games.frames(100);  // between two rounds the way home is open to both
    tap(joiner, top + "safe/toolbar/setting");
    tap(host, top + "safe/toolbar/home");
    tap(host, toast + "AlertDialog/panel/answers/yes");
    EXPECT_TRUE(games.joiner([] { return sees(toast + "SettingLayer"); }));
    EXPECT_TRUE(games.host(stands) && games.joiner(stands));
    tap(joiner, toast + "SettingLayer/panel/close");
    EXPECT_FALSE(games.host(stands) || games.joiner(stands));
}

// There is no fight left that could wait for him.
TEST_F(RoomPagesTest, WhoLooksElsewhereDuringTheAdvertOnHisWayHomeFindsNoPause) {
    struct LongAdverts : UnansweredAdverts {
        bool shownFullScreenVideo(std::function<void(bool)>, const std::string&) override { return true; }
    };
    startMatch();
    joiner.run([] { the<Neighbours>().adverts = std::make_unique<LongAdverts>(); });
    tap(joiner, top + "safe/toolbar/pause");
    games.frames(20);
    tap(joiner, top + "safe/toolbar/home");
    tap(joiner, toast + "AlertDialog/panel/answers/no");
    joiner.run([] {
        EXPECT_TRUE(sees(top + "safe/toolbar/pause") && !the<Network>().clientActive());
        turnAway();
    });
    games.frames(3);
    EXPECT_FALSE(games.joiner([] { return sees(top + "paused"); }));
}

// Others could not join the match, so they see a full room.
TEST_F(RoomPagesTest, ARoomIsFullUntilWhoWasLeftInItsMatchIsBack) {
    startMatch();
    tap(joiner, top + "safe/toolbar/pause");
    games.frames(20);
    tap(joiner, top + "safe/toolbar/home");
    tap(joiner, toast + "AlertDialog/panel/answers/no");
    ASSERT_TRUE(games.until(joiner, [] { return the<World>().scene() == "Main"; }));
    games.frames(30);
    joiner.run(chooseNetwork);
    tap(joiner, toast + "NetworkTypeSelectView/safe/join/search");
    ASSERT_TRUE(untilHeard([] { return sees(row); }));
    EXPECT_EQ(games.joiner([] { return text(row + "/people"); }), "2/2");
    tap(host, toast + "NetworkLoseTip/panel/go");
    EXPECT_TRUE(untilHeard([] { return text(row + "/people") == "1/2"; }));
    tap(joiner, row + "/join");
    games.both([] { EXPECT_TRUE(sees(page + "left") && sees(page + "right")); });
}

TEST_F(RoomPagesTest, HomeLeavesTheRoomAndTheOtherOneIsTold) {
    open();
    join();
    const auto leave = [this](GameThread& who) {
        tap(who, page + "toolbar/home");
        games.frames(20);
        tap(who, toast + "AlertDialog/panel/answers/no");
        games.frames(20);
        who.run([] { EXPECT_FALSE(sees("Canvas/NetworkPatternPage") || the<Network>().clientActive()); });
    };
    leave(joiner);
    EXPECT_TRUE(games.host([] { return sees(page + "nobody") && !sees(page + "right"); }));
    joiner.run(chooseNetwork);
    games.frames(30);
    join();
    leave(host);
    tap(joiner, toast + "NetworkLoseTip/panel/go");
    EXPECT_FALSE(
        games.joiner([] { return sees("Canvas/NetworkPatternPage") || sees(toast + "NetworkLoseTip"); }));
}

TEST_F(RoomPagesTest, TheFormStaysWhenNoRoomCanBeOpened) {
    open();
    tap(joiner, toast + "NetworkTypeSelectView/safe/open/create");
    const std::string form = toast + "NetworkRoomSettingView";
    tap(joiner, form + "/safe/form/create");  // the port is the other room's on this line
    joiner.run([&] {
        EXPECT_TRUE(sees(form) && sees(toast + "NoticeMessage"));
        EXPECT_FALSE(sees("Canvas/NetworkPatternPage"));
    });
}

}  // namespace
