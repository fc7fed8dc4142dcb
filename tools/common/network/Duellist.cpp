#include "common/network/Duellist.h"

#include "engine/object/World.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/GameManager.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/TolvarenNetworkDiscovery.h"
#include "profile/store/UserDataManager.h"

#include <chrono>
#include <stdexcept>

namespace {

constexpr double sampledFor = 10;  // seconds of each round
const std::string home = "Canvas/HomePage/safe/", toast = "Canvas/ToastUI/",
                  page = "Canvas/NetworkPatternPage/safe/", bar = "Canvas/top/safe/toolbar/",
                  result = "Canvas/Center/EndMessage/page/";

double seconds() {
    return the<Clock>().unscaledSeconds();
}

GameManager& match() {
    return *GameManager::Instance();
}

bool isFighting() {
    return the<World>().scene() == "NetworkDuel" && !match().IsGameReadying && !match().IsGameEnd;
}

std::vector<Ref<PlayerRoot>> fighters() {
    const Object* scene = the<World>().find("Game MANAGER");
    const auto* known = scene ? scene->get<GamingPlayerManager>() : nullptr;
    std::vector<Ref<PlayerRoot>> all = known ? known->playerRoots : std::vector<Ref<PlayerRoot>>();
    std::erase(all, nullptr);  // who has left
    return all;
}

void setPort(Component& component, int port) {
    Reader reader;
    readFields(component.classInfo().fields, static_cast<void*>(&component), Value::Record{{"port", port}},
               reader);
}

}  // namespace

Duellist::Duellist(const Settings& settings, Around around)
    : _settings(settings), _around(std::move(around)), _thumbs(App::current(), [this] { frame(); }) {}

template <class... Told> void Duellist::say(const char* what, const Told&... told) {
    std::string line = what;
    ((line += ' ', line += fmt::format("{}", told)), ...);
    _around.tell(line);
}

void Duellist::play() {
    enterGame();
    enterRoom();
    startMatch();
    for (;;) fight();
}

void Duellist::frame() {
    _around.frame();
    watch();
}

// Where both fighters are, with the time that is the same for all processes of this device.
void Duellist::watch() {
    const auto all = fighters();
    if (!isFighting() || all.size() != 2) return;
    float health = 0;
    for (const Ref<PlayerRoot>& fighter : all) health += fighter->barre->Hp;
    if (std::exchange(_health, health) != health) say("hit");
    if (seconds() - _started > sampledFor) return;
    std::string places;
    for (const Ref<PlayerRoot>& fighter : all)
        for (const Object* part : {fighter->tranBodyUpper.get(), fighter->tranHandLeft.get()})
            places += fmt::format(" {} {}", part->position2().x, part->position2().y);
    const auto now = std::chrono::steady_clock::now().time_since_epoch();
    say("places", fmt::format("{:.4f}{}", std::chrono::duration<double>(now).count(), places));
}

// ---- into the match

void Duellist::enterGame() {
    if (!_settings.hasProfile) {
        UserDataManager& profile = UserDataManager::GetInstance();
        profile.Guide = 1;
        profile.networkDuelData.WeaponID = _settings.weapon;
        profile.networkDuelData.Map = _settings.map;
    }
    the<World>().load("Start");
    _thumbs.sees(home + "left/two", 20);
    if (_settings.hasProfile) _thumbs.wait(1), closeNotices();
    NetworkDuelRoomManager::ActiveNewrokComponent();
    NetworkDuelRoomManager& rooms = *NetworkDuelRoomManager::instance();
    setPort(rooms, _settings.port);
    setPort(*rooms.tolVarenNetworkDiscovery, _settings.port + 1);
}

void Duellist::enterRoom() {
    _thumbs.tap(home + "left/two", 20);
    _thumbs.tap(toast + "TwoPlayerSelectView/panel/choices/network");
    if (_settings.isHost) {
        _thumbs.tap(toast + "NetworkTypeSelectView/safe/open/create");
        return _thumbs.tap(toast + "NetworkRoomSettingView/safe/form/create");
    }
    _thumbs.tap(toast + "NetworkTypeSelectView/safe/join/search");
    _thumbs.tap(toast + "NetworkRoomJoinView/safe/board/list/content/room/join", 30);
}

void Duellist::startMatch() {
    if (!_thumbs.sees(page + "right", 60)) throw std::runtime_error("nobody else comes into the room");
    reach(Moment::room);
    if (!_settings.isHost) _thumbs.tap(page + "start/go", 10);
    if (!_thumbs.sees(page + "right/ready", 20)) throw std::runtime_error("the joiner does not get ready");
    reach(Moment::ready);
    if (_settings.isHost) _thumbs.tap(page + "start/go", 10);
    for (float time = 0; the<World>().scene() != "NetworkDuel"; time += 0.1f) {
        if (time > 20) throw std::runtime_error("the match does not begin");
        _thumbs.wait(0.1f);
    }
    _thumbs.wait(0.5f);
    reach(Moment::banner);
}

// ---- a round

void Duellist::fight() {
    while (!isFighting()) _thumbs.wait(0.02f);
    _started = seconds();
    say("go");
    checkChoices();
    answerStick();
    reach(Moment::fight);
    while (isFighting()) act();
    tellRound();
    _thumbs.sees(result + (_settings.isHost ? "continue" : "waiting"), 10);
    reach(Moment::result);
    if (_settings.leaveAfter && ++_rounds % _settings.leaveAfter == 0) return comeAgain();
    if (!_settings.isHost) {
        while (match().IsGameEnd) _thumbs.wait(0.02f);
        return;
    }
    _thumbs.tap(result + "continue", 10);
    for (float time = 0; match().IsGameEnd; time += 0.1f) {
        if (time > 20) throw std::runtime_error("no further round begins");
        _thumbs.wait(0.1f);
    }
}

// What the room doesn't allow becomes a matter of chance, and nobody would notice that it had no turn.
void Duellist::checkChoices() {
    const auto& drawn = dynamic_cast<const Duel::NetworkDuelData&>(*match().duelData);
    const int weapon = _settings.isHost ? drawn.player1DuelWeaponID : drawn.player2DuelWeaponID;
    if (_settings.weapon != 0 && weapon != _settings.weapon) say("log", "he was given weapon", weapon);
    if (_settings.isHost && _settings.map != 0 && match().map != _settings.map)
        say("log", "they fight on map", match().map);
}

void Duellist::comeAgain() {
    const bool isJoinersTurn = _rounds / _settings.leaveAfter % 2 == 0;
    const bool isOwnTurn = isJoinersTurn != _settings.isHost;
    if (isOwnTurn) leaveByButton();
    for (float time = 0; the<World>().scene() != "Main"; time += 0.1f) {
        if (time > 20) throw std::runtime_error("there is no way back into the room");
        _thumbs.wait(0.1f);
        closeNotices();
    }
    for (float time = 0; time < 2; time += 0.1f) _thumbs.wait(0.1f), closeNotices();
    if (isOwnTurn && isJoinersTurn) enterRoom();
    startMatch();
}

// Both stand still for a moment, so that nothing but the thumb moves them.
void Duellist::answerStick() {
    constexpr float still = 1.5f, moved = 0.1f;
    _thumbs.wait(still);
    const auto all = fighters();
    const std::string stick = Thumbs::stickOnScreen();
    if (!isFighting() || all.size() != 2 || stick.empty()) return;
    const Object& hand = *all[_settings.isHost ? 0 : 1]->tranHandLeft;
    const Vec2 from = hand.position2();
    const Object& ring = *the<World>().find(stick);
    const Vec2 middle = ring.toWorld(Rect::boxOf(ring).center());
    constexpr int finger = 7;
    const double touched = seconds();
    the<Input>().down(finger, middle);
    the<Input>().move(finger, middle + Vec2(0, 70));
    while (isFighting() && distance(hand.position2(), from) < moved && seconds() - touched < 1) frame();
    say("answered", (seconds() - touched) * 1000);
    the<Input>().up(finger);
    frame();
}

// Mostly he goes for the other one; sometimes he does something else, or presses a button.
void Duellist::act() {
    Random& random = the<Random>();
    const float y = random.range(-1.0f, 1.0f), x = random.range(-1.0f, 1.0f);
    const Vec2 anywhere(x, y);
    const std::string stick = Thumbs::stickOnScreen();
    if (stick.empty()) return _thumbs.wait(0.1f);
    const float seconds = random.range(0.3f, 1.2f);
    _thumbs.push(stick, random.range(0, 4) ? Thumbs::wayToOpponent() : anywhere, seconds);
    const char* names[] = {"skill", "jump", "shield"};
    const Object* button =
        the<World>().find(std::string("Canvas/controls/buttons/") + names[random.range(0, 3)]);
    if (button && isFighting() && Thumbs::reaches(*button)) _thumbs.tap(*button);
}

// What is still on its way arrives first.
void Duellist::tellRound() {
    say("end");
    _thumbs.wait(_settings.isHost ? 2.5f + _settings.silence : 1.0f);
    const auto all = fighters();
    if (all.size() != 2) throw std::runtime_error("a fighter is gone");
    const GameManager& m = match();
    say("round", fmt::format("{}: the {} one has won on map {}, {}:{}, health {:.3f} and {:.3f}", m.round,
                             m.isLeftWin ? "left" : "right", m.map, m.GaucheVictory, m.DroiteVictory,
                             all[0]->barre->TexteVert->size.x, all[1]->barre->TexteVert->size.x));
}

// ---- leaving

void Duellist::reach(Moment moment) {
    const Leaving& leaving = _settings.leaving;
    if (leaving.at == Moment::paused && moment == Moment::fight) {
        if (leaving.isHost == _settings.isHost) _thumbs.tap(bar + "pause", 10);
        _thumbs.wait(1);
        if (!the<Clock>().stopped()) say("log", "the match is not paused");
    } else if (leaving.at != moment) return;
    _thumbs.wait(0.5f);
    if (leaving.how == Way::cut) _around.cut();
    if (leaving.isHost == _settings.isHost) {
        if (leaving.how == Way::gone) _around.vanish();
        if (leaving.how == Way::button) leaveByButton();
    }
    getFree();
    for (;;) frame();  // the other one shall not lose him now
}

void Duellist::leaveByButton() {
    const bool isInMatch = the<World>().scene() == "NetworkDuel";
    if (isInMatch && match().IsGameEnd) _thumbs.wait(3);  // the other one still looks at the result
    if (isInMatch && !match().IsGameEnd && !the<Clock>().stopped()) _thumbs.tap(bar + "pause", 10);
    _thumbs.wait(0.5f);  // the way home stands where the pause was
    _thumbs.tap((isInMatch ? bar : page + "toolbar/") + "home", 10);
    _thumbs.tap(toast + "AlertDialog/panel/answers/no", 10);
}

// What lies over the way: an advert, the word that the other one is gone, the season pass after a new grade.
bool Duellist::closeNotices() {
    for (const char* end : {"Canvas/ToastUI/NetworkLoseTip/panel/go", "Pan/safe/close", "Plunger/safe/close",
                            "Duck/safe/close", "Canvas/MidUI/LevelPassView/safe/back"})
        if (the<World>().find(end)) return _thumbs.tap(end), true;
    return false;
}

// He closes what tells him that the other one is gone, and must end up where he can begin something new.
void Duellist::getFree() {
    // Seconds; a silent line is given up after ten.
    const float calm = _settings.leaving.how == Way::button ? 3 : 12;
    const double since = seconds();
    for (float free = 0; free < calm; free += 0.1f) {
        _thumbs.wait(0.1f);
        if (closeNotices()) free = 0;
        const Object* room = the<World>().find(page + "toolbar/home");
        const Object* menu = the<World>().find(home + "left/two");
        const bool isFree = (room && Thumbs::reaches(*room)) || (menu && Thumbs::reaches(*menu));
        if (!isFree || the<Clock>().stopped()) free = 0;
        if (seconds() - since > 45)
            throw std::runtime_error(the<Clock>().stopped() ? "the clock stands still"
                                                            : "there is no way on");
    }
    const bool isInRoom = the<World>().find(page + "toolbar/home");
    say("free",
        fmt::format("{} after {:.1f} s", isInRoom ? "in the room" : "at home", seconds() - since - calm));
}
