#include "network/match/NetworkPlayerRoot.h"

#include "engine/network/Network.h"
#include "match/controls/Joystick.h"
#include "match/controls/TwoHandController.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "neighbours/Neighbours.h"
#include "network/match/NetworkPlayerDirection.h"
#include "network/match/NetworkWeaponBase.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "profile/progression/NetworkDuelData.h"

#include <utility>

namespace {
const Online<PlayerRoot, NetworkPlayerRoot> online("NetworkPlayerRoot",
                                                   {{"MoveTo", "RpcSetPlayerPosition"}, {"OnPalsyed", ""}});
constexpr double longestSilence = 0.3;  // seconds
constexpr size_t mostAtOnce = 4;        // two short pushes and their ends
}  // namespace

void NetworkPlayerRoot::wire(Wire& w) {
    TwinOf::wire(w);
    w.command("CmdUpdataInput", &NetworkPlayerRoot::CmdUpdataInput);
    w.command("CmdInputController", &NetworkPlayerRoot::CmdInputController);
    w.synchronised(_playerIndex)(weapon, &NetworkPlayerRoot::OnWeaponChange);
}

void NetworkPlayerRoot::networkStarted() {
    object().hide();  // until the first round places him
    local().TakeIndex(_playerIndex);
    PlayerDirection& driver = *local().playerDirection;
    driver.letSteer(*this);
    if (isOwnedHere())
        TwoHandController::GetInstance().playerDirection = driver.object().get<NetworkPlayerDirection>();
    else driver.setButtons(false);
    if (NetworkDuelRoomManager* rooms = NetworkDuelRoomManager::instance())
        rooms->playerRoots.emplace_back(this);
}

void NetworkPlayerRoot::networkStopped() {
    if (NetworkDuelRoomManager* rooms = NetworkDuelRoomManager::instance())
        std::erase(rooms->playerRoots, Ref<INetworkFighter>(this));
}

// ---- the stick

void NetworkPlayerRoot::frame() {
    if (isOwnedHere()) return tell();
    if (the<Clock>().stopped()) skipTold();
}

void NetworkPlayerRoot::tell() {
    push(ownStick());
    if (const bool buttons = TwoHandController::GetInstance().isTwoHand; buttons != _isTwoHand) {
        _isTwoHand = buttons;
        command(&NetworkPlayerRoot::CmdInputController, buttons);
    }
}

void NetworkPlayerRoot::push(Vec2 stick) {
    if (!isOwnedHere() || stick == _input) return;
    _input = stick;
    command(&NetworkPlayerRoot::CmdUpdataInput, Vec3(stick));
}

Vec2 NetworkPlayerRoot::ownStick() const {
    const GamingPlayerManager* scene = local().gamingPlayerManager.get();
    if (!scene) return {};
    const IJoystick* stick =
        (GameManager::Instance()->LeftUser ? scene->leftJoystick : scene->rightJoystick).get();
    return stick ? Vec2(stick->GetInputDirection()) : Vec2();
}

// No honest stick is pushed further than that. Of a push that moves only the last place counts.
void NetworkPlayerRoot::CmdUpdataInput(Vec3 pos) {
    if (isOwnedHere()) return;  // the stick itself is here
    Vec2 pushed(pos);
    if (pushed.length() > Joystick::full) pushed = pushed.normalized() * Joystick::full;
    const auto isAtRest = [](Vec2 stick) { return stick == Vec2(); };
    if (!_told.empty() && isAtRest(_told.back()) == isAtRest(pushed)) _told.pop_back();
    _told.push_back(pushed);
    if (_told.size() > mostAtOnce) _told.pop_front();
}

// A late line brings short pushes and their ends together. Each counts for a step, or no skill would be used.
void NetworkPlayerRoot::step() {
    if (_told.empty()) return;
    _input = _told.front();
    _told.pop_front();
}

// What he does in a break, or when he has fallen, uses no skill after it.
void NetworkPlayerRoot::skipTold() {
    if (!_told.empty()) _input = std::exchange(_told, {}).back();
}

bool NetworkPlayerRoot::isHeard() const {
    const Connection* player = owner();
    return !player || the<Network>().silenceOf(*player) < longestSilence;
}

void NetworkPlayerRoot::CmdInputController(bool isTwoHand) {
    if (isOwnedHere()) return;
    local().playerDirection->setButtons(isTwoHand);
    if (weapon)
        if (IWeapon* held = weapon->get<Game::NewWeaponBase>()) held->SetControllerType();
}

// ---- the weapon

Object* NetworkPlayerRoot::make(const Object& original, Object* parent) {
    Object* made = spawn(original, owner(), parent);
    weapon = made;
    return made;
}

void NetworkPlayerRoot::OnWeaponChange(Object*, Object* now) {
    auto* held = now ? now->get<Game::NewWeaponBase>() : nullptr;
    const auto* match = dynamic_cast<Duel::NetworkDuelData*>(GameManager::Instance()->duelData);
    if (!held || !match || !local().gamingPlayerManager) return;
    const bool isHost = _playerIndex == 0;
    held->OnInit(local().gamingPlayerManager.get(), _playerIndex + 1);
    held->Turn(local().beginsOnTheRight());
    const Suit& suit = isHost ? match->player1DuelSuit : match->player2DuelSuit;
    held->SetWeaponColor(suit.getSkinColor(), suit.skinIndex);
    const int id = isHost ? match->player1DuelWeaponID : match->player2DuelWeaponID;
    local().gamingPlayerManager->looks[isHost ? 0 : 1].weapon = id;
    if (!isOwnedHere()) return;
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.weapon = static_cast<IWeapon*>(now->get<NetworkWeaponBase>());
    buttons.SetSkillIcon(id);
    analytics().currentWeapon = id;
}
