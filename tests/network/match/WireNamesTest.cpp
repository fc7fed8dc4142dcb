// Devices find each other's calls by their names, and most of those follow from what a class calls its operations. Whoever renames one here
// changes the protocol.
#include "common/TestApp.h"
#include "engine/network/Networked.h"
#include "network/match/NetworkWeaponBase.h"

#include <gtest/gtest.h>

#include <set>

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
    {"NetworkMapFountain", {}, {"NetworkMapFountain::RpcShowEffect(System.Boolean)"}},
    {"NetworkMapJointDisableCollider", {}, {"NetworkMapJointDisableManager::HideCollider()"}},
    {"NetworkMapWind", {}, {"NetworkMapWind::ChangeWindActive(System.Int32)"}},
    {"NetworkBlockDestroyer",
     {},
     {"NetworkBlockDestroyer::RpcShowAttack()", "NetworkBlockDestroyer::AttackFinish(System.Int32)"}},
    {"NetworkChutebloc", {}, {"NetworkChutebloc::TiggerItem(System.Int32)"}},
    {"NetworkBaseBallBat",
     {"NetworkBaseBallBat::TakeSkill()"},
     {"NetworkBaseBallBat::SetSkillInActiveState()", "NetworkBaseBallBat::SetSkillCD(System.Single)",
      "NetworkBaseBallBat::RpcSetSkillActive(System.Boolean)",
      "NetworkBaseBallBat::RpcSetReadyEffectActive(System.Boolean)", "NetworkBaseBallBat::ResetWeapon()",
      "NetworkBaseBallBat::DestroyWeapon()"}},
};

// Of weapons and what leaves them, what is their own. The arguments follow from the operations.
const std::pair<const char*, std::vector<const char*>> ofWeapons[] = {
    {"NetworkAmethystWand",
     {"HideBullet", "RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD", "SetEnemyWeapon"}},
    {"NetworkArc", {"RpcAttack", "RpcSkillActive", "RpcSkillReady"}},
    {"NetworkBambooSpear", {"CreateBamboo", "RPCReadyEffectActive", "RPCSetBambooCount", "RPCSkillActive"}},
    {"NetworkBatarang", {"RpcSetSkillState", "RpcShowCar", "RpcUseSkill", "SetSkillActiveAndCd"}},
    {"NetworkBeamSaber", {"RpcSetSkillState", "RpcSkillReady"}},
    {"Game.NetworkBlackGhost", {"RpcSkillReady", "RpcUseSkill"}},
    {"NetworkBladeWhirlwind", {"RPCReadySkillActive", "RPCSkillActive"}},
    {"Game.NetworkBlueDevil", {"RPCSetTriggerState", "RpcSkillReady", "RpcUseSkill"}},
    {"NetworkBone",
     {"RPCDogBack", "RPCSetDog", "RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkBouclier", {"EnterBackState", "RpcSetPower", "RpcTakeSkill"}},
    {"NetworkBulletArticuno", {"FrozenEnemy", "OnFire", "RpcHideEffect", "RpcHidegameobject"}},
    {"NetworkBulletCharizard", {"OnFire", "OnInit", "RPCPlayEffect", "RpcHideGameobject"}},
    {"NetworkBulletGyarados", {"OnFire", "OnInit", "RpcHideGameobject"}},
    {"NetworkBulletPikachu", {"OnFire", "RpcHideGameobject"}},
    {"NetworkBulletPokeBall", {"RpcHideGameObject", "RpcOnFire"}},
    {"NetworkBulletPokemon", {"OnInit"}},
    {"NetworkBulletPoliwrath", {"OnFire", "OnInit", "RpcFire"}},
    {"NetworkBulletSandslash", {"OnFire", "OnInit", "RpcHideGameobject"}},
    {"NetworkChickenNest", {"RPCHideGameObject", "RPCReadyEffectActive", "RPCSkillActive"}},
    {"NetworkChristmasBell", {"RpcSkillEnd", "RpcSkillReady", "RpcUserSkill"}},
    {"NetworkChristmasTree", {"RpcSkillEnd", "RpcSkillReady", "RpcUseSkill", "SetType"}},
    {"NetworkCircularSaw", {"RpcSkillActive", "RpcSkillReady"}},
    {"NetworkClimateStick", {"ResetSkill", "SkillBegin", "SkillEnd"}},
    {"NetworkCulinaryTorch", {"RPCSetSkillActive"}},
    {"NetworkDeathNote", {"MonsterAttack"}},
    {"NetworkDemonicVoice", {"RPCReadyEffectActive", "RPCSkillActive"}},
    {"NetworkDonut", {"RpcSetEffectActive", "SetSkillCD"}},
    {"NetworkDoubleEndLancer", {"RPCReadyEffectActive", "RPCSkillActive"}},
    {"NetworkDoubleHammer", {"RPCHammerTiggerActive", "RPCReadySkillActive"}},
    {"NetworkDragonBlade", {"RPCSetReadyEffectActive", "SetSkillCD"}},
    {"NetworkDragonLance", {"RPCSetReadyEffectActive", "SetSkillCD"}},
    {"NetworkDragonShield", {"RPCSetReadyEffectActive", "RPCSkillActive"}},
    {"NetworkDryer", {"ActiveSkill", "RpcSetEffectActive", "SetSkillCD"}},
    {"NetworkDuelDisk", {"RpcSkillReady", "RpcUseSkill", "SetType"}},
    {"NetworkFireBottle",
     {"RPCHideFireEffectt", "RPCPlayFireEffectt", "RPCReadyEffectActive", "RPCSkillActive"}},
    {"Game.NetworkFireLeg",
     {"AddFireEffect", "RpcSetReadyEffectActive", "RpcSetSkillActive", "RpcSetSkillCD"}},
    {"NetworkFlyingBroom", {"RpcSkillEnd", "RpcSkillReady", "RpcTakeSkill"}},
    {"NetworkFootBall", {"ActiveSkill", "RpcSkillEnd"}},
    {"NetworkFrisbee", {"RPCReadySkillActive", "RPCShowBullet", "RPCSkillActive"}},
    {"NetworkGameBegin", {"PlayAudioByIndex"}},
    {"NetworkGatling", {"RpcSkillActive", "RpcSkillEnd", "RpcSkillReady"}},
    {"NetworkGiantKiller", {"RpcActiveSkill", "RpcFly"}},
    {"Game.NetworkGodSword", {"RpcSkillReady", "RpcUseSkill"}},
    {"Game.NetworkGoldMonster", {"RpcUpdateSkill", "RpcUseSkill"}},
    {"NetworkGourdofSand", {"RPCSetSkillCD"}},
    {"NetworkGrappin", {"RpcSkillActive"}},
    {"NetworkGundamShield", {"RpcActiveCannon", "RpcSkillEnd", "RpcSkillReady", "RpcUseSkill"}},
    {"NetworkJudgmentBoxing", {"RPCReadySkillActive", "RPCSkillActive"}},
    {"NetworkJugglingStick", {"RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkJugglingStickBullet", {"RPCHideGameObj", "RPCOnFire"}},
    {"NetworkKamehameha", {"RpcPlayShot", "RpcSetState"}},
    {"NetworkLaserGunB",
     {"RPCPlayShootAudio", "RPCSetLinePos", "RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkMagicCard", {"RPCSetReadyEffectActive", "SetSkillCD"}},
    {"NetworkMalayKnife", {"RPCPlayAttackEffect", "RPCReadyEffectActive", "RPCSkillActive"}},
    {"NetworkMasterBall", {"RpcSetEffectActive", "SetUpdate"}},
    {"NetworkMegaBuster", {"EnterGatherStage", "RpcShowBullet", "SetAttackEffect"}},
    {"NetworkMicrophone",
     {"BeginSkill", "RpcCreateBullet", "RpcSetSkillActiveState", "RpcSetSkillCDTimer", "RpcSkillReady"}},
    {"Game.NetworkMoonSword", {"RpcSkillReady", "RpcTakeSkill"}},
    {"NetworkNuclearFuelCask", {"RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkNunchakus", {"RpcSkillActive", "RpcSkillEnd", "RpcSkillReady"}},
    {"NetworkOnePunch", {"RpcSkillEnd", "RpcSkillReady", "RpcUseSkill"}},
    {"NetworkPaw", {"RpcSetSkillReadyEffectState", "RpcSkillActive", "RpcSkillEnd", "RpcUpdatePawScale"}},
    {"NetworkPlayerRoot", {"RpcPlayCollisionEffect"}},
    {"NetworkPlungerB", {"RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkRacket", {"RpcSetReadyEffectActive", "SetSkillCD"}},
    {"NetworkRasengan", {"RpcSetState"}},
    {"Game.NetworkRedAnnihilator", {"RpcSkillReady", "RpcUseSkill"}},
    {"NetworkRevolver", {"RpcPlayAudio", "RpcSetSkillActive", "SetSkillCD"}},
    {"NetworkRoboticArm", {"RpcHideEffect", "RpcSetSkillActiveAndCD", "ShowReadySprite"}},
    {"Game.NetworkRocket", {"RpcSetReadyEffectActive", "RpcSetSkillActive"}},
    {"NetworkRoninFork", {"FlytoTrans", "RebackFork", "SetEffectActive", "SetSkillCD"}},
    {"NetworkRubberFruit", {"RpcSetSkillActiveState"}},
    {"NetworkRuyiStick", {"ResetSkill", "RpcTakeSkill"}},
    {"NetworkShovel", {"RpcSetReadyEffectActive", "RpcSetSkillActive", "SetSkillCD"}},
    {"NetworkSniper", {"RpcEnterSkill", "RpcExitSkill", "RpcSkillReady", "RpcTakeBullet"}},
    {"NetworkSparkLence", {"RpcSkillEnd", "RpcSkillReady", "RpcUseSkill"}},
    {"NetworkSpear", {"RPCReadyEffectActive", "RPCSkillActive"}},
    {"NetworkSpiderHand", {"RpcPlayAttackAudio", "RpcShowObjCoweeb", "RpcSkillAttack", "RpcSkillReady"}},
    {"NetworkStand",
     {"RpcSetSkillActiveAndCD", "RpcSetState", "RpcShowReadySkillEffect", "RpcShowStandEffect"}},
    {"NetworkSurfboard", {"RPCSetReadyEffectActive", "RPCSetSkillActive", "RPCSetSkillCD"}},
    {"NetworkTorch", {"RpcShowFrame", "RpcSkillEnd", "RpcTakeSkill"}},
    {"NetworkTrident", {"RPCSetReadyEffectActive", "SetJointActive", "SetSkillCD"}},
    {"NetworkTripleSword", {"RpcSetSkillActiveAndCD", "RpcSetState", "RpcSkillReady"}},
    {"NetworkUltraBall", {"RpcSetEffectActive", "SetUpdate"}},
    {"NetworkUmbrella",
     {"RpcSetCoverActive", "RpcSetRendererCover", "RpcSetSkillActiveState", "RpcSetSkillCDTimer"}},
    {"NetworkVikingAxe",
     {"RpcSetReadyEffectActive", "RpcSetSkillActive", "RpcSetSkillCD", "RpcShowEffect", "WeaponBack"}},
    {"NetworkWeaponFish", {"RpcSetCoolState"}},
    {"NetworkWeaponFuhmaShuriken",
     {"RpcBackEnd", "RpcMovingEnd", "RpcSkillReady", "RpcUseKill", "RpcWaitingEnd"}},
    {"NetworkWeaponLightning", {"RpcSkillActive", "RpcSkillEnd", "RpcSkillReady"}},
    {"NetworkWeaponPokeBall", {"RpcSetEffectActive", "SetUpdate"}},
    {"NetworkWeaponZanGeTsu", {"RpcSetSkillFog", "RpcSkillActive", "RpcSkillReady"}},
};

template <class Do> void eachWire(Do look) {
    for (const ClassInfo* info : ClassInfo::all()) {
        const std::unique_ptr<Component> one = info->create();
        if (const auto* networked = dynamic_cast<const Networked*>(one.get()))
            look(*networked, Wire::of(*networked));
    }
}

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

TEST(WireNamesTest, CallsOfWeaponsDoToo) {
    const TestApp app;
    std::set<std::string> calls;
    eachWire([&](const Networked&, const Wire& wire) {
        for (const WireCall& call : wire.calls)
            if (!call.isCommand) calls.insert(call.identity.substr(0, call.identity.find('(')));
    });
    for (const auto& [component, names] : ofWeapons)
        for (const std::string name : names)
            EXPECT_TRUE(calls.contains(fmt::format("System.Void {}::{}", component, name)))
                << component << " " << name;
}

TEST(WireNamesTest, EveryWeaponAnswersToTheNamesThatAllShare) {
    const TestApp app;
    int weapons = 0;
    eachWire([&](const Networked& networked, const Wire& wire) {
        if (!dynamic_cast<const NetworkWeaponBase*>(&networked)) return;
        ++weapons;
        for (const char* name : {"TakeSkill", "ResetWeapon", "DestroyWeapon"}) {
            const std::string identity = fmt::format("System.Void {}::{}()", networked.className(), name);
            const WireCall* call = wire.find(textNumber(identity));
            ASSERT_TRUE(call) << identity;
            EXPECT_EQ(call->isCommand, call->name == "TakeSkill") << identity;
        }
    });
    EXPECT_EQ(weapons, 82) << "all that have an id, and the lance";
}

// What is sent is found by its name: the second of two would run for both.
TEST(WireNamesTest, NoTwoOperationsOfAClassShareAName) {
    const TestApp app;
    eachWire([](const Networked& networked, const Wire& wire) {
        std::set<std::string> names;
        for (const WireCall& call : wire.calls)
            EXPECT_TRUE(call.isCommand || names.insert(call.name).second)
                << networked.className() << " " << call.name;
    });
}

}  // namespace
