// Devices find each other's calls by their names, and most of those follow from what a class calls its operations. Whoever renames one here
// changes the protocol.
#include "common/TestApp.h"
#include "engine/network/Networked.h"

#include <gtest/gtest.h>

namespace {

struct Known {
    const char* component;
    std::vector<std::string> commands, calls;
};

const Known known[] = {
    {"NetworkDuelRoomPlayer",
     {"NetworkDuelRoomPlayer::CmdChangeWeaponID(System.Int32)",
      "NetworkDuelRoomPlayer::CmdChangeSkinID(System.Int32,System.Int32)",
      "NetworkDuelRoomPlayer::CmdChangeColorIndex(System.Int32)",
      "NetworkDuelRoomPlayer::CmdChangePlayerName(System.String)",
      "NetworkDuelRoomPlayer::CmdPlayerData(NetworkPlayerData)", "NetworkDuelRoomPlayer::CmdPauseGame()",
      "NetworkDuelRoomPlayer::CmdResumeGame()"},
     {"NetworkDuelRoomPlayer::OnPlayerSkinChange(System.Int32,System.Int32,System.Int32)",
      "NetworkDuelRoomPlayer::OnPlayerColorChange(System.Int32,System.Int32)",
      "NetworkDuelRoomPlayer::RpcSetPlayerUIData(NetworkPlayerData)",
      "NetworkDuelRoomPlayer::RpcGameSetting(GameSettingType,System.Boolean)",
      "NetworkDuelRoomPlayer::RpcSetTimeScale(System.Single)",
      "NetworkDuelRoomPlayer::RpcDuelRandomData(System.Int32[],System.Int32[],System.Int32)"}},
    {"NetworkPlayerRoot",
     {"NetworkPlayerRoot::CmdUpdataInput(Vec3)", "NetworkPlayerRoot::CmdInputController(System.Boolean)"},
     {"NetworkPlayerRoot::RpcSetPlayerPosition(Vec3)"}},
    {"NetworkPlayerDirection",
     {"NetworkPlayerDirection::TakeJump()", "NetworkPlayerDirection::TakeShiled()"},
     {"NetworkPlayerDirection::RpcPlayJumpAudio()", "NetworkPlayerDirection::TakeShiledLogic()"}},
    {"NetworkGameBegin", {}, {"NetworkGameBegin::RpcGameReset()"}},
    {"NetworkGameEndCtrl", {}, {"NetworkGameBegin::RpcNetworkEndRound(System.Boolean)"}},
    {"NetworkMapReset", {}, {"NetworkMapReset::RpcResetMap()"}},
    {"NetworkBaseBallBat",
     {"NetworkBaseBallBat::TakeSkill()"},
     {"NetworkBaseBallBat::SetSkillInActiveState()", "NetworkBaseBallBat::SetSkillCD(System.Single)",
      "NetworkBaseBallBat::RpcSetSkillActive(System.Boolean)",
      "NetworkBaseBallBat::RpcSetReadyEffectActive(System.Boolean)", "NetworkBaseBallBat::ResetWeapon()",
      "NetworkBaseBallBat::DestroyWeapon()"}},
};

TEST(WireNamesTest, CallsKeepTheNamesByWhichOtherDevicesKnowThem) {
    const TestApp app;
    for (const Known& it : known) {
        const std::unique_ptr<Component> component = ClassInfo::find(it.component)->create();
        const Wire& wire = Wire::of(dynamic_cast<const Networked&>(*component));
        const auto expect = [&](const std::vector<std::string>& names, bool isCommand) {
            for (const std::string& name : names) {
                const WireCall* call = wire.find(textNumber("System.Void " + name));
                ASSERT_TRUE(call) << name;
                EXPECT_EQ(call->isCommand, isCommand) << name;
            }
        };
        expect(it.commands, true);
        expect(it.calls, false);
    }
}

}  // namespace
