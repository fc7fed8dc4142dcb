#include "common/network/NetworkFight.h"

#include "common/fights/Ring.h"
#include "common/neighbours/UnansweredScreens.h"
#include "engine/object/World.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/PlayerDirection.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/GameSettingHelper.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/IRoomPage.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "profile/store/UserDataManager.h"

namespace {

std::array<GameSetting*, 3> rules() {
    GameSettingHelper& all = GameSettingHelper::Instance();
    return {&all.networkGravity, &all.networkMap, &all.networkHurt};
}

// A room's page that shows nothing.
class ToolRoomPage : public Component, public IRoomPage {
public:
    void SetNetworkIsServer(bool) override {}
    void OnInitPlayerUI(const std::vector<NetworkPlayerData>&, int, int, const Switches& isOn) override {
        for (size_t i = 0; i < isOn.size(); ++i) rules()[i]->SetTempFlag(isOn[i] ? 0 : 1);
    }
    void InitPlayerUIData(const NetworkPlayerData&) override {}
    void ResetPlayer2Data() override {}
    void Close() override {}
    void OnPlayerWeaponChange(int, int) override {}
    void OnPlayerSkinChange(int, int, int) override {}
    void OnPlayerColorChange(int, int) override {}
    void OnPlayerNameChange(int, const std::string&) override {}
    void OnMapIndexChange(int) override {}
    void SetGameSettingButton(GameSettingType, bool) override {}
    void SetPlayerReadyState(int, bool) override {}
    void OnRoomChangeReadyState(bool) override {}
};
const Registered<ToolRoomPage> registered("ToolRoomPage");

struct ToolScreens : UnansweredScreens {
    IRoomPage* ShowNetworkPage() override {
        if (!_page) _page = &Object::make("room").add<ToolRoomPage>();
        _page->object().survive();
        return _page;
    }
    Ref<ToolRoomPage> _page;
};

NetworkDuelRoomManager& rooms() {
    return *NetworkDuelRoomManager::instance();
}

void choose(int weapon, int map) {
    NetworkDuelSaveData& chosen = UserDataManager::GetInstance().networkDuelData;
    chosen.WeaponID = weapon;
    chosen.Map = map;
}

void start(int weapon, int map, bool hasButtons) {
    the<Neighbours>().screens = std::make_unique<ToolScreens>();
    Object::make("GameManager").add<GameManager>();
    choose(weapon, map);
    NetworkDuelRoomManager::ActiveNewrokComponent();
    if (hasButtons) return;
    UserDataManager::GetInstance().settingSaveData->controllerType = ControllerType::LeftHand;
    TwoHandController::GetInstance().ReSet();
}

}  // namespace

NetworkFight::NetworkFight(const Settings& settings)
    : games({.assets = "assets", .store = {}, .seed = settings.seed}), _levels(settings.levels) {
    games.line.set(settings.line);
    for (const size_t i : {0, 1})
        if (const auto& around = settings.around[i])
            (i == 0 ? games.hostThread() : games.joinerThread()).run([&] {
                the<Network>().makeTransport = [this, around] { return around(games.line.end()); };
            });
    games.host([&] {
        start(settings.weapons[0], settings.map, settings.hasButtons);
        for (size_t i = 0; i < settings.rules.size(); ++i) rules()[i]->SetToggle(settings.rules[i]);
        rooms().CreatePlayerRoom("tool", "");
    });
    games.joiner([&] { start(settings.weapons[1], 0, settings.hasButtons); });
    join();
    startMatch();
}

void NetworkFight::join() {
    // Whom the last joiner has left alone in the match goes back into his room.
    const bool isAlone = games.host([] { return the<World>().scene() == "NetworkDuel"; });
    if (isAlone) {
        games.host([] { rooms().OnRoomBackHome(); });
        games.frames(10);
    }
    games.joiner([&] {
        NetworkDuelRoomManager::ActiveNewrokComponent();
        rooms().JoinPlayerRoom(*Uri::parse("simulated://host:7777"), "");
    });
    const auto isIn = [] { return rooms().selfRoomPlayer && rooms().roomSlots().size() == 2; };
    if (!untilBoth(isIn)) throw std::runtime_error("the joiner was not let in");
}

void NetworkFight::startMatch() {
    games.joiner([] { rooms().selfRoomPlayer->setReady(true); });
    games.until(games.hostThread(), [] { return rooms().allPlayersReady(); });
    games.host([] { rooms().StartGame(); });
    if (!untilGo()) throw std::runtime_error("the match did not begin");
}

bool NetworkFight::untilGo() {
    const auto runs = [] {
        const bool isThere = the<World>().find("Game MANAGER") && players().playerRoots.size() == 2;
        return isThere && !match().IsGameReadying && !match().IsGameEnd;
    };
    if (!untilBoth(runs)) return false;
    games.host([this] { letComputersFight(); });
    return true;
}

void NetworkFight::choose(size_t player, int weapon, int map) {
    (player == 0 ? games.hostThread() : games.joinerThread()).run([&] {
        NetworkDuelRoomPlayer& self = *rooms().selfRoomPlayer;
        self.command(&NetworkDuelRoomPlayer::CmdChangeWeaponID, weapon);
        if (player == 0) self.mapIndex = map;
    });
    games.frames(10);
}

bool NetworkFight::nextRound() {
    games.host([] { GameEndCtrl::of(players())->RestGame(); });
    return untilBoth([] { return match().IsGameReadying; }) && untilGo();
}

void NetworkFight::letComputersFight() {
    for (size_t i = 0; i < _levels.size(); ++i) {
        PlayerDirection& driver = *fighter(i).playerDirection;
        if (_levels[i] == 0 || driver.isComputer()) continue;
        driver.letComputerSteer(_levels[i]);
    }
}

GamingPlayerManager& NetworkFight::players() {
    return *the<World>().find("Game MANAGER")->get<GamingPlayerManager>();
}

ToolStick& NetworkFight::stick() {
    GamingPlayerManager& scene = players();
    if (auto* known = dynamic_cast<ToolStick*>(scene.leftJoystick.get())) return *known;
    ToolStick& made = Object::make("stick").add<ToolStick>();
    scene.leftJoystick = scene.rightJoystick = &made;
    return made;
}
