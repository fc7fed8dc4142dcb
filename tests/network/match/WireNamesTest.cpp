// Devices find each other's calls by their names, and most of those follow from what a class calls its
// operations. Whoever renames one here changes the protocol.
#include "common/TestApp.h"
#include "engine/network/Networked.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/AllWeapons.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// One component and the operations that other devices may name on it. The strings leave out the
// leading "System.Void ", which the test puts in front before it makes the number; an entry that
// already had it would not be found.
struct Known {
    // The name under which ClassInfo knows the component. It need not be the class inside the
    // strings: the call of NetworkGameEndCtrl is named after NetworkGameBegin, and that of
    // NetworkMapJointDisableCollider after NetworkMapJointDisableManager. The two are looked up
    // separately, so one must not be adjusted to match the other.
    const char* component;
    // Which list a string stands in is checked as well, against isCommand. The prefix does not
    // settle it: NetworkPlayerDirection::TakeJump() is a command and
    // NetworkPlayerDirection::TakeShiledLogic() a call, though neither begins with Cmd or Rpc. An
    // empty list asks nothing of that side.
    std::vector<std::string> commands, calls;
};

// Class, operation, argument types and their order all count, with no space after a comma and
// arrays written as System.Int32[]. Odd spellings such as TakeShiled and CmdUpdataInput belong to
// the text too, since the number is made from exactly these letters. The lists are a minimum: a
// component with further operations still passes.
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

// Of weapons and what leaves them, what is their own. The arguments count: they are part of a call's number.
const std::pair<const char*, std::vector<const char*>> ofWeapons[] = {
    {"NetworkAmethystWand",
     {"HideBullet(Vec2)", "RPCSetReadyEffectActive(System.Boolean)", "RPCSetSkillActive(System.Boolean)",
      "RPCSetSkillCD(System.Single)", "SetEnemyWeapon(System.Int32)"}},
    {"NetworkArc",
     {"RpcAttack(System.Int32)", "RpcSkillActive(System.Boolean)", "RpcSkillReady(System.Boolean)"}},
    {"NetworkBambooSpear",
     {"CreateBamboo()", "RPCReadyEffectActive(System.Boolean)", "RPCSetSize(System.Single)",
      "RPCSkillActive(System.Boolean)"}},
    {"NetworkBatarang",
     {"RpcSetSkillState(System.Boolean)", "RpcShowCar()", "RpcUseSkill(System.Boolean)",
      "SetSkillActiveAndCd(System.Single)"}},
    {"NetworkBeamSaber", {"RpcSetSkillState(System.Boolean)", "RpcSkillReady(System.Boolean)"}},
    {"Game.NetworkBlackGhost", {"RpcSkillReady(System.Boolean)", "RpcUseSkill(System.Boolean)"}},
    {"NetworkBladeWhirlwind",
     {"RPCReadySkillActive(System.Boolean)", "RPCSkillActive(Vec2,Vec2,System.Int32)"}},
    {"Game.NetworkBlueDevil",
     {"RPCSetTriggerState(System.Boolean)", "RpcSkillReady(System.Boolean)",
      "RpcUseSkill(Vec2,System.Int32)"}},
    {"NetworkBone",
     {"RPCDogBack()", "RPCSetDog(Vec2)", "RPCSetReadyEffectActive(System.Boolean)",
      "RPCSetSkillActive(System.Boolean)", "RPCSetSkillCD(System.Single)"}},
    {"NetworkBouclier", {"EnterBackState()", "RpcSetPower(System.Int32)", "RpcTakeSkill(System.Boolean)"}},
    {"NetworkBulletArticuno",
     {"FrozenEnemy(System.Int32)", "OnFire(Vec2,System.Single)", "RpcHideEffect()", "RpcHidegameobject()"}},
    {"NetworkBulletCharizard",
     {"OnFire(Vec2,System.Single)", "OnInit(System.Int32)", "RPCPlayEffect()", "RpcHideGameobject()"}},
    {"NetworkBulletGyarados", {"OnFire(Vec2,System.Single)", "OnInit(System.Int32)", "RpcHideGameobject()"}},
    {"NetworkBulletPikachu", {"OnFire(Vec2,System.Single)", "RpcHideGameobject()"}},
    {"NetworkBulletPokeBall",
     {"ResetWeapon()", "RpcHideGameObject()", "RpcOnFire(System.Int32,Vec2)", "RpcSetBallImg(System.Int32)"}},
    {"NetworkBulletPokemon", {"OnInit(System.Int32)", "ResetWeapon()"}},
    {"NetworkBulletPoliwrath", {"OnFire(Vec2,System.Single)", "OnInit(System.Int32)", "RpcFire(Vec2,Vec2)"}},
    {"NetworkBulletSandslash", {"OnFire(Vec2,System.Single)", "OnInit(System.Int32)", "RpcHideGameobject()"}},
    {"NetworkChickenNest",
     {"RPCHideGameObject()", "RPCReadyEffectActive(System.Boolean)", "RPCSkillActive(Vec2,Vec2)"}},
    {"NetworkChristmasBell",
     {"RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)", "RpcUserSkill(Vec2,Vec2,System.Int32)"}},
    {"NetworkChristmasTree",
     {"RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)", "RpcUseSkill(System.Boolean)",
      "SetType(System.Int32)"}},
    {"NetworkCircularSaw", {"RpcSkillActive(System.Boolean)", "RpcSkillReady(System.Boolean)"}},
    {"NetworkClimateStick",
     {"ResetSkill(System.Int32)", "SkillBegin(System.Boolean)", "SkillEnd(System.Single)"}},
    {"NetworkCulinaryTorch", {"RPCSetSkillActive(System.Boolean)"}},
    {"NetworkDeathNote", {"MonsterAttack(Vec2)"}},
    {"NetworkDemonicVoice",
     {"RPCReadyEffectActive(System.Boolean)", "RPCSkillActive(Vec2,Vec2,System.Int32)"}},
    {"NetworkDonut", {"RpcSetEffectActive(System.Int32)", "SetSkillCD(System.Single)"}},
    {"NetworkDoubleEndLancer", {"RPCReadyEffectActive(System.Boolean)", "RPCSkillActive(System.Boolean)"}},
    {"NetworkDoubleHammer", {"RPCHammerTiggerActive(System.Boolean)", "RPCReadySkillActive(System.Boolean)"}},
    {"NetworkDragonBlade", {"RPCSetReadyEffectActive(System.Boolean)", "SetSkillCD(System.Single)"}},
    {"NetworkDragonLance", {"RPCSetReadyEffectActive(System.Boolean)", "SetSkillCD(System.Single)"}},
    {"NetworkDragonShield", {"RPCSetReadyEffectActive(System.Boolean)", "RPCSkillActive(System.Boolean)"}},
    {"NetworkDryer",
     {"ActiveSkill(System.Boolean)", "RpcSetEffectActive(System.Int32)", "SetSkillCD(System.Single)"}},
    {"NetworkDuelDisk",
     {"RpcSkillReady(System.Boolean)", "RpcUseSkill(Vec2,Vec2,System.Int32)", "SetType(System.Int32)"}},
    {"NetworkFireBottle",
     {"RPCHideFireEffectt()", "RPCPlayFireEffectt(Vec2)", "RPCReadyEffectActive(System.Boolean)",
      "RPCSkillActive(Vec2,Vec2)"}},
    {"Game.NetworkFireLeg",
     {"AddFireEffect(System.Int32)", "RpcSetReadyEffectActive(System.Boolean)",
      "RpcSetSkillActive(System.Boolean)", "RpcSetSkillCD(System.Single)"}},
    {"NetworkFlyingBroom",
     {"RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)", "RpcTakeSkill(System.Boolean)"}},
    {"NetworkFootBall", {"ActiveSkill(System.Boolean)", "RpcSkillEnd(System.Single)"}},
    {"NetworkFrisbee",
     {"RPCReadySkillActive(System.Boolean)", "RPCShowBullet()", "RPCSkillActive(System.Boolean)"}},
    {"NetworkGameBegin", {"PlayAudioByIndex(System.Int32,Vec2,System.Single)"}},
    {"NetworkGatling",
     {"RpcSkillActive(System.Boolean)", "RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)"}},
    {"NetworkGiantKiller", {"RpcActiveSkill(System.Boolean)", "RpcFly(System.Boolean)"}},
    {"Game.NetworkGodSword", {"RpcSkillReady(System.Boolean)", "RpcUseSkill(Vec2,Vec2,System.Int32)"}},
    {"Game.NetworkGoldMonster", {"RpcUpdateSkill(System.Boolean)", "RpcUseSkill(Vec2,Vec2,System.Int32)"}},
    {"NetworkGourdofSand", {"RPCSetSkillCD(System.Single)"}},
    {"NetworkGrappin", {"RpcSkillActive(System.Boolean)"}},
    {"NetworkGundamShield",
     {"RpcActiveCannon(System.Int32)", "RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)",
      "RpcUseSkill(System.Boolean)"}},
    {"NetworkJudgmentBoxing",
     {"RPCReadySkillActive(System.Boolean)", "RPCSkillActive(Vec2,Vec2,System.Int32)"}},
    {"NetworkJugglingStick",
     {"RPCSetReadyEffectActive(System.Boolean)", "RPCSetSkillActive(System.Boolean)",
      "RPCSetSkillCD(System.Single)"}},
    {"NetworkJugglingStickBullet", {"RPCHideGameObj()", "RPCOnFire(Vec2,Vec2,System.Single)"}},
    {"NetworkKamehameha", {"RpcPlayShot(System.Boolean)", "RpcSetState(System.Boolean)"}},
    {"NetworkLaserGunB",
     {"RPCPlayShootAudio()", "RPCSetLinePos(Vec3,Vec3)", "RPCSetReadyEffectActive(System.Boolean)",
      "RPCSetSkillActive(System.Boolean)", "RPCSetSkillCD(System.Single)"}},
    {"NetworkMagicCard", {"RPCSetReadyEffectActive(System.Boolean)", "SetSkillCD(System.Single)"}},
    {"NetworkMalayKnife",
     {"RPCPlayAttackEffect(Vec2,System.Boolean)", "RPCReadyEffectActive(System.Boolean)",
      "RPCSkillActive(System.Boolean)"}},
    {"NetworkMasterBall",
     {"RPCSetBallImg(System.Int32)", "RpcSetEffectActive(System.Int32)", "SetUpdate(System.Single)"}},
    {"NetworkMegaBuster",
     {"EnterGatherStage(System.Int32)", "RpcShowBullet(System.Int32)", "SetAttackEffect(System.Boolean)"}},
    {"NetworkMicrophone",
     {"BeginSkill(System.Boolean)", "RpcCreateBullet(System.Int32)", "RpcSetSkillActiveState()",
      "RpcSetSkillCDTimer(System.Single)", "RpcSkillReady(System.Boolean)"}},
    {"Game.NetworkMoonSword", {"RpcSkillReady(System.Boolean)", "RpcTakeSkill(Vec2,Vec2,System.Int32)"}},
    {"NetworkNuclearFuelCask",
     {"RPCSetReadyEffectActive(System.Boolean)", "RPCSetSkillActive(System.Boolean)",
      "RPCSetSkillCD(System.Single)"}},
    {"NetworkNunchakus",
     {"RpcSkillActive(System.Boolean)", "RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)"}},
    {"NetworkOnePunch",
     {"RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)", "RpcUseSkill(Vec2,Vec2,System.Int32)"}},
    {"NetworkPaw",
     {"RpcSetSkillReadyEffectState(System.Boolean)", "RpcSkillActive(System.Boolean)",
      "RpcSkillEnd(System.Single)", "RpcUpdatePawScale(System.Int32)"}},
    {"NetworkPlayerRoot", {"RpcPlayCollisionEffect(PlayerRootEffectType,Vec2)"}},
    {"NetworkPlungerB",
     {"RPCSetReadyEffectActive(System.Boolean)", "RPCSetSkillActive(System.Boolean)",
      "RPCSetSkillCD(System.Single)"}},
    {"NetworkRacket", {"RpcSetReadyEffectActive(System.Boolean)", "SetSkillCD(System.Single)"}},
    {"NetworkRasengan", {"RpcSetState(System.Boolean)"}},
    {"Game.NetworkRedAnnihilator", {"RpcSkillReady(System.Boolean)", "RpcUseSkill(Vec2,Vec2,System.Int32)"}},
    {"NetworkRevolver", {"RpcPlayAudio()", "RpcSetSkillActive(System.Int32)", "SetSkillCD(System.Single)"}},
    {"NetworkRoboticArm",
     {"RpcHideEffect(System.Boolean)", "RpcSetSkillActiveAndCD(System.Single)",
      "ShowReadySprite(System.Int32)"}},
    {"Game.NetworkRocket", {"RpcSetReadyEffectActive(System.Boolean)", "RpcSetSkillActive(System.Boolean)"}},
    {"NetworkRoninFork",
     {"FlytoTrans(System.Boolean)", "RebackFork()", "SetEffectActive(System.Boolean)",
      "SetSkillCD(System.Single)"}},
    {"NetworkRubberFruit", {"RpcSetSkillActiveState(System.Boolean)"}},
    {"NetworkRuyiStick", {"ResetSkill(System.Int32)", "RpcTakeSkill(System.Boolean)"}},
    {"NetworkShovel",
     {"RpcSetReadyEffectActive(System.Boolean)", "RpcSetSkillActive(System.Boolean)",
      "SetSkillCD(System.Single)"}},
    {"NetworkSniper",
     {"RpcEnterSkill(System.Boolean)", "RpcExitSkill(System.Single)", "RpcSkillReady(System.Boolean)",
      "RpcTakeBullet(System.Int32)"}},
    {"NetworkSparkLence",
     {"RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)", "RpcUseSkill(System.Boolean)"}},
    {"NetworkSpear", {"RPCReadyEffectActive(System.Boolean)", "RPCSkillActive(Vec2,Vec2,System.Int32)"}},
    {"NetworkSpiderHand",
     {"RpcPlayAttackAudio(System.Int32)", "RpcShowObjCoweeb(System.Int32)", "RpcSkillAttack(System.Boolean)",
      "RpcSkillReady(System.Boolean)"}},
    {"NetworkStand",
     {"RpcSetSkillActiveAndCD(System.Single)", "RpcSetState(System.Boolean)",
      "RpcShowReadySkillEffect(System.Boolean)", "RpcShowStandEffect(Vec2)"}},
    {"NetworkSurfboard",
     {"RPCSetReadyEffectActive(System.Boolean)", "RPCSetSkillActive(System.Boolean)",
      "RPCSetSkillCD(System.Single)"}},
    {"NetworkTorch", {"RpcShowFrame()", "RpcSkillEnd(System.Single)", "RpcTakeSkill(System.Boolean)"}},
    {"NetworkTrident",
     {"RPCSetReadyEffectActive(System.Boolean)", "SetJointActive(System.Boolean)",
      "SetSkillCD(System.Single)"}},
    {"NetworkTripleSword",
     {"RpcSetSkillActiveAndCD(System.Single)", "RpcSetState(System.Boolean)",
      "RpcSkillReady(System.Boolean)"}},
    {"NetworkUltraBall", {"RpcSetEffectActive(System.Int32)", "SetUpdate(System.Single)"}},
    {"NetworkUmbrella",
     {"RpcSetCoverActive(System.Boolean)", "RpcSetRendererCover(System.Boolean)", "RpcSetSkillActiveState()",
      "RpcSetSkillCDTimer(System.Single)"}},
    {"NetworkVikingAxe",
     {"RpcSetReadyEffectActive(System.Boolean)", "RpcSetSkillActive(System.Boolean)",
      "RpcSetSkillCD(System.Single)", "RpcShowEffect(Vec2,System.Single)", "WeaponBack()"}},
    {"NetworkWeaponFish", {"RpcSetCoolState(System.Boolean)"}},
    {"NetworkWeaponFuhmaShuriken",
     {"RpcBackEnd()", "RpcMovingEnd()", "RpcSkillReady(System.Boolean)", "RpcUseKill(System.Boolean)",
      "RpcWaitingEnd()"}},
    {"NetworkWeaponLightning",
     {"RpcSkillActive(System.Boolean)", "RpcSkillEnd(System.Single)", "RpcSkillReady(System.Boolean)"}},
    {"NetworkWeaponPokeBall",
     {"RpcSetBallImg(System.Int32)", "RpcSetEffectActive(System.Int32)", "SetUpdate(System.Single)"}},
    {"NetworkWeaponZanGeTsu",
     {"RpcSetSkillFog(System.Boolean)", "RpcSkillActive()", "RpcSkillReady(System.Boolean)"}},
};

// Runs look once for each registered class that is Networked, with a fresh component and its wire.
// The component is gone as soon as look returns, so whatever must last has to be copied out, as
// the tests do with their sets of strings. A look that captures by reference can gather results
// over all classes.
template <class Do> void eachWire(Do look) {
    for (const ClassInfo* info : ClassInfo::all()) {
        // Whether a class is Networked is asked of an instance, by a pointer cast that gives null
        // for the others and so skips them. Every registered class is therefore created here, bare
        // and without an object around it, and its constructor has to bear that.
        const std::unique_ptr<Component> one = info->create();
        if (const auto* networked = dynamic_cast<const Networked*>(one.get()))
            look(*networked, Wire::of(*networked));
    }
}

// Goes the way of a call from another device: from the full text to its number, and from the
// number to an entry in the wire. A renamed operation, a changed argument or a command turned into
// a call each shows up as a failure that prints the name.
TEST(WireNamesTest, CallsKeepTheNamesByWhichOtherDevicesKnowThem) {
    const TestApp app;
    for (const Known& it : known) {
        // The result of find is used at once, so each component in the table has to be registered
        // under precisely that name.
        const std::unique_ptr<Component> component = ClassInfo::find(it.component)->create();
        // The cast is to a reference, so a class that is no longer Networked throws std::bad_cast
        // and fails the test here instead of handing on a null.
        const Wire& wire = Wire::of(dynamic_cast<const Networked&>(*component));
        // The assertion inside leaves only this lambda. If a command is missing, the remaining
        // commands of that component are passed over, but its calls and the components after it
        // are still checked.
        const auto expect = [&](const std::vector<std::string>& names, bool isCommand) {
            for (const std::string& name : names) {
                // For "NetworkGameBegin::RpcGameReset()" the number is made from "System.Void
                // NetworkGameBegin::RpcGameReset()". The prefix has to be the same, space
                // included, as in the identity the wire was built with.
                const WireCall* call = wire.find(textNumber("System.Void " + name));
                ASSERT_TRUE(call) << name;
                // Found under the right number is not enough: the flag tells the two directions
                // apart. A mismatch does not end the loop, so the names that follow are reported
                // too.
                EXPECT_EQ(call->isCommand, isCommand) << name;
            }
        };
        expect(it.commands, true);
        expect(it.calls, false);
    }
}

// Unlike the test above, this one compares whole identities as text and makes no numbers. No class
// is looked up by the names in the table either; they only become part of the text, which is why
// entries such as Game.NetworkRocket carry their prefix.
TEST(WireNamesTest, CallsOfWeaponsDoToo) {
    const TestApp app;
    // One set for all classes together. The owner is already part of each identity, so equal
    // operations of two weapons, such as RpcSkillReady(System.Boolean), remain separate entries.
    std::set<std::string> calls;
    eachWire([&](const Networked&, const Wire& wire) {
        // Commands are left out on purpose: a listed call that became a command is then missing
        // from the set and fails below.
        for (const WireCall& call : wire.calls)
            if (!call.isCommand) calls.insert(call.identity);
    });
    // "NetworkArc" and "RpcAttack(System.Int32)" are joined to "System.Void
    // NetworkArc::RpcAttack(System.Int32)". Nothing here stops at the first miss, so one run names
    // all the entries that are gone.
    for (const auto& [component, names] : ofWeapons)
        for (const std::string name : names)
            EXPECT_TRUE(calls.contains(fmt::format("System.Void {}::{}", component, name)))
                << component << " " << name;
}

TEST(WireNamesTest, EveryWeaponAnswersToTheNamesThatAllShare) {
    const TestApp app;
    // Without the count the test would also pass if the cast below matched nothing, since no check
    // would then run. The lambda takes it by reference, so it adds up over all classes.
    int weapons = 0;
    eachWire([&](const Networked& networked, const Wire& wire) {
        // Leaves the lambda for this class only; eachWire goes on with the next one.
        if (!dynamic_cast<const NetworkWeaponBase*>(&networked)) return;
        // Counted before the checks, because a failed assertion below leaves the lambda early. A
        // weapon that lacks a name would otherwise upset the total as well and blur the message.
        ++weapons;
        for (const char* name : {"TakeSkill", "ResetWeapon", "DestroyWeapon"}) {
            const std::string identity = fmt::format("System.Void {}::{}()", networked.className(), name);
            const WireCall* call = wire.find(textNumber(identity));
            ASSERT_TRUE(call) << identity;
            // TakeSkill has to be a command and the other two have to be calls. The name in the
            // entry is the bare word, without class, arguments or parentheses, unlike the identity
            // that was looked up.
            EXPECT_EQ(call->isCommand, call->name == "TakeSkill") << identity;
        }
    });
    // Ties the registered classes to the list of weapons: with 80 entries in allWeapons the loop
    // has to meet 81. A weapon added to only one of the two breaks the sum, so both have to grow
    // together. The cast to ssize avoids comparing signed with unsigned.
    EXPECT_EQ(weapons, std::ssize(allWeapons()) + 1) << "all that have an id, and the lance";
}

// What is sent is found by its name: the second of two would run for both.
TEST(WireNamesTest, NoTwoOperationsOfAClassShareAName) {
    const TestApp app;
    eachWire([](const Networked& networked, const Wire& wire) {
        // Begun anew for each class, so two classes may use the same name. Calls and commands go
        // into the same set, hence a call may not share its name with a command of its class
        // either.
        std::set<std::string> names;
        // The second insertion of a name reports false and fails the check. Other arguments do not
        // help, since the name is compared without them: an operation overloaded for two argument
        // types would count twice.
        for (const WireCall& call : wire.calls)
            EXPECT_TRUE(names.insert(call.name).second) << networked.className() << " " << call.name;
    });
}

// These operations exist in their classes but have to stay out of the wire, neither as a call nor
// as a command. If one were registered there, a message from another device could start it.
TEST(WireNamesTest, WhatIsOnlyCalledLaterCannotBeCalledByAnotherDevice) {
    const TestApp app;
    // Each operation is sought only in the wire of the component beside it. These are bare names
    // without class or arguments, in contrast to the full texts in the tables above.
    const std::pair<const char*, const char*> operations[] = {
        {"NetworkPlayerDirection", "lul"},
        {"NetworkPlayerRoot", "OnPalsyed"},
        {"NetworkGameBegin", "ResetPlayerRigbody"},
        {"NetworkMapJointDisableCollider", "HideObject"},
        {"NetworkDeathNote", "HideMonster"},
        {"NetworkRasengan", "UnFreeze"},
        {"NetworkStand", "UnFreezeLeg"}};
    for (const auto& [name, operation] : operations) {
        const std::unique_ptr<Component> component = ClassInfo::find(name)->create();
        const Wire& wire = Wire::of(dynamic_cast<const Networked&>(*component));
        // Here find gets the word itself, not a number made from a full identity, so this covers
        // the lookup by name.
        EXPECT_FALSE(wire.find(operation)) << name << " " << operation;
        EXPECT_FALSE(wire.find("")) << name;
    }
}

TEST(WireNamesTest, OneIdentityIsNotBothACallAndACommand) {
    const TestApp app;
    const std::unique_ptr<Component> component = ClassInfo::find("NetworkBarre")->create();
    // A wire of its own, built directly, because the test adds to it. Wire::of hands out a const
    // reference, which could not be extended.
    Wire wire(dynamic_cast<const Networked&>(*component));
    // The first registration has to go through: an exception here would escape and fail the test.
    // Only the second use of the same identity, now as a command, is expected to throw, so the
    // order of the two lines matters.
    wire.callByName("Hit()", {});
    // The clash is refused while the wire is being built, before anything is sent. If both entries
    // were accepted, "Hit()" would stand for two directions at once.
    EXPECT_THROW(wire.commandByName("Hit()", {}), std::logic_error);
}

}  // namespace
