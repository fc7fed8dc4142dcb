#include "match/fighter/PlayerDirection.h"

#include "engine/sound/Sounds.h"
#include "match/controls/TwoHandController.h"
#include "match/effects/DestroyInTime.h"
#include "match/fighter/AILogic.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

using Duel::DuelType;

namespace {
const Registered<PlayerDirection> registered("PlayerDirection");
constexpr int shieldHold = 10;       // steps
constexpr float fullCharge = 0.73f;  // of a jump, when it goes off
}  // namespace

void PlayerDirection::describe(Fields& f) {
    f("transRoot", transRoot)("rb", rb)("speed", speed);
    f("leftJoystick", leftJoystick)("rightJoystick", rightJoystick);
    f("RelativeCorpsPoint", RelativeCorpsPoint)("Shield", Shield)("AbilityBarre",
                                                                  AbilityBarre)("_jumpImpulse", _jumpImpulse);
    f("PowerJump", PowerJump)("AudioTakeShield", AudioTakeShield);
    f.operation("lul", &PlayerDirection::lul).operation("PlayJump", &PlayerDirection::PlayJump);
    f.operation("TakeShiledLogic", &PlayerDirection::TakeShiledLogic);
}

void PlayerDirection::OnInit(AILogic* aiLogic) {
    _aiLogic = aiLogic;
    PauseCherche = 1;
    ability = 1;
    gameManager = GameManager::Instance();
    _curdDuelType = gameManager->duelType;
    TwoHandController& buttons = TwoHandController::GetInstance();
    const bool first = playerIndex == 0;

    if (_curdDuelType != DuelType::TeamBattle) {
        isTeamBattleOnlyPlayer = true;
        isGameOnlyOnePlayer = first;
        AI = gameManager->isOnePlayer && !first && _curdDuelType != DuelType::NetworkTwo;
        if (AI) SetAIData(gameManager->AiLevel);
        else if (!link()) buttons.playerDirection = this;
        return;
    }

    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    AI = teams.IsAIPlayer(playerIndex);
    if (AI) {
        SetAIData(teams.GetRandomAILeve(playerIndex));
    } else {
        isTeamBattleOnlyPlayer = teams.OnlyOnePlayer();
        isGameOnlyOnePlayer = isTeamBattleOnlyPlayer || first;
        if (isTeamBattleOnlyPlayer) buttons.playerDirection = this;
    }
    const int layers = teams.GetPlayerLayer(playerIndex);
    if (!first && layers != playerIndex) ChangeLayer(layers);
}

bool PlayerDirection::ControllerByLeft() const {
    if (_curdDuelType == DuelType::Two) return isGameOnlyOnePlayer;
    if (_curdDuelType == DuelType::TeamBattle && !isTeamBattleOnlyPlayer) return isGameOnlyOnePlayer;
    return gameManager->LeftUser;
}

void PlayerDirection::ChangeLayer(int newLayerIndex) {
    TeamBattleManager::MoveToLayers(*transRoot, playerIndex, newLayerIndex);
}

void PlayerDirection::step() {
    if (!gameManager) return;  // no match has taken him in yet
    if (link()) follow();
    if (!decides()) return;
    stunBras /= 1.4f;
    direction = (wantedDirection() + Vec2(Devx, Devy)).normalized() * ability;
    if (direction.y > 0) direction.y *= DirectionHaut;
    if (_shieldTempTime >= 0) _shieldTempTime -= Clock::step;
    if (isDizzy) return;
    if (!usesButtons()) charge();
    else if (link()) ClearAbilityBarre();
    else TwoHandController::GetInstance().TwoHandFixedUpdata(*this);
    holdByShield();
    if (!link()) countGroundContact();
    if (stunBras > 1) return;
    rb->moveBy(direction * (PauseCherche * speed * Clock::step));
    ability = 1;
}

// In a network match, on every device: the buttons of host and joiner come back alike, also while he is dizzy.
void PlayerDirection::follow() {
    countGroundContact();
    if (!ownedHere()) return;
    if (!decides())
        direction = wantedDirection().normalized();  // he is seen to turn before the host has moved him
    if (usesButtons()) TwoHandController::GetInstance().TwoHandFixedUpdata(*this);
}

Vec2 PlayerDirection::wantedDirection() {
    if (AI) {
        _targetPlayerRoot = _aiLogic->GetEnemyTran();
        return Vec2((_targetPlayerRoot->tranBodyUpper->position() - object().position()).normalized());
    }
    const IJoystick* pushed = stick();
    return pushed ? Vec2(pushed->GetInputDirection()) : Vec2();
}

bool PlayerDirection::usesButtons() const {
    return hasButtons.value_or(TwoHandController::GetInstance().isTwoHand && mayUseButtons());
}

bool PlayerDirection::mayUseButtons() const {
    return hasButtons.value_or(!AI && _curdDuelType != DuelType::Two && isTeamBattleOnlyPlayer);
}

void PlayerDirection::charge() {
    const bool up = direction.y > jumpDistance, down = direction.y < shieldDistance;
    if (!hasGround() || (!up && !down)) return ClearAbilityBarre();
    ShowAbilityBarre(static_cast<float>(AbilityControl + 1) / (up ? 41.0f : 61.0f));
    if (++AbilityControl < jumpOrShieldTime) return;
    ClearAbilityBarre();
    if (up) TakeJump(direction);
    else if (Shield && _shieldTempTime <= 0) TakeShiled();
}

void PlayerDirection::ClearAbilityBarre() {
    AbilityControl = 0;
    ShowAbilityBarre(0);
}

void PlayerDirection::ShowAbilityBarre(float part) {
    lol = part;
    if (!AbilityBarre) return;
    AbilityBarre->size.x = std::min(1.0f, part / fullCharge);
    AbilityBarre->object().parent()->show(part > 0);
}

void PlayerDirection::holdByShield() {
    if (timeShield <= 0) return;
    if (--timeShield != 1) RelativeCorpsPoint->setVelocity({});
}

void PlayerDirection::countGroundContact() {
    DirectionHaut = ColTime > 0 ? 1 : 0;
    if (ColTime > 0) --ColTime;
}

void PlayerDirection::jump(Vec2 dir) {
    RelativeCorpsPoint->addImpulse(dir * _jumpImpulse);
    announce(&PlayerDirection::PlayJump);
}

void PlayerDirection::PlayJump() {
    the<Sounds>().play(PowerJump, object().position2());
}

void PlayerDirection::TakeShiled() {
    announce(&PlayerDirection::TakeShiledLogic);
}

void PlayerDirection::TakeShiledLogic() {
    if (Shield) {
        Shield->setPosition(RelativeCorpsPoint->object().position());
        Shield->show();
    }
    timeShield = shieldHold;
    _shieldTempTime = _shieldCDTime;
    the<Sounds>().play(AudioTakeShield, object().position2());
}

DestroyInTime* PlayerDirection::GetDestroyInTime() const {
    return Shield->get<DestroyInTime>();
}

void PlayerDirection::SetAIData(int level) {
    Level = level;
    R_Cherche = 11 * level + 5;
    R_Random = 27 - 3 * level;
    R_Shield = 3 * level + 3;
    R_Jump = 2 * level;
    R_Ability = level * level + 15;
    R_Rienfaire = 4 * (9 - level);
    _aiLogic->movingAction = [this](int dir) { OnAIMoving(dir); };
    _aiLogic->jumpAction = [this] { OnAIJump(); };
    cancelCalls("lul");
    callEvery("lul", 0.5f, 0.5f);
}

void PlayerDirection::OnAIMoving(int dir) {
    Devx = static_cast<float>(dir) * 10;
    Devy = 0;
    PauseCherche = 1;
    ability = 1;
}

void PlayerDirection::OnAIJump() {
    Devx = 0;
    Devy = 30;
    PauseCherche = 1;
    ability = 1;
    AbilityControl = 44;  // fires in the next step that points up on the ground
}

void PlayerDirection::lul() {
    if (_targetPlayerRoot) {
        const Object& head = *_targetPlayerRoot->tranHead;
        if (_aiLogic->worksHimselfFree(head)) return;
        if (_aiLogic->isTeamBattle) _aiLogic->UpdateLogic(head);
    }
    if (!_aiLogic->isTeamBattle || _aiLogic->IsAtk()) OriginalAILogic();
}

void PlayerDirection::OriginalAILogic() {
    if (Level < 4) R_Ability = 15;
    if (Level < 7) R_Shield = 1;
    Random& random = the<Random>();
    int drawn = random.range(0, R_Cherche + R_Random + R_Shield + R_Jump + R_Rienfaire);
    const auto isIt = [&drawn](int weight) {
        const bool it = drawn <= weight;
        drawn -= weight;
        return it;
    };
    PauseCherche = 1;
    ability = 1;
    bool mayRelease = false;
    if (isIt(R_Cherche)) {
        Devx = Devy = 0;
        mayRelease = true;
    } else if (isIt(R_Random)) {
        Devx = random.range(-1.0f, 1.0f);
        Devy = random.range(-1.0f, 1.0f);
        PauseCherche = 0;
    } else if (isIt(R_Shield)) {
        Devy = -30;
    } else if (isIt(R_Jump)) {
        Devy = 30;
    } else {
        PauseCherche = 0;
    }
    // Charging a jump or a shield he never lets go of the stick.
    if (random.range(0, 100) <= R_Ability && mayRelease) ability = 0;
}
