#include "match/fighter/PlayerRoot.h"

#include "engine/draw/Particles.h"
#include "engine/physics/Joint.h"
#include "match/fighter/AILogic.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/ErrorColliderCheck.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/Head.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/Shoulder.h"
#include "match/fighter/barre.h"
#include "match/fighter/brace.h"
#include "match/fighter/skinad.h"
#include "match/fighter/teleportable.h"
#include "match/state/TeamBattleManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SuitEffectConfig.h"

#include <algorithm>

namespace {
const Registered<PlayerRoot> registered("PlayerRoot");
}  // namespace

void PlayerRoot::describe(Fields& f) {
    f("playerIndex", playerIndex)("_standing", _standing);
    f("barre", barre)("hp", hp)("aiLogic", aiLogic)("playerDirection", playerDirection);
    f("abnormalState", abnormalState)("objShield", objShield)("bombEff", bombEff)("weaponEff", weaponEff);
    f("headRigibody", headRigibody)("corpsDeAutreStick", corpsDeAutreStick)("tranBodyUpper", tranBodyUpper);
    f("tranHandLeft", tranHandLeft)("tranHandRight", tranHandRight);
    f("transLeftBras", transLeftBras)("transRightBras", transRightBras);
    f("tranLeftCuisse", tranLeftCuisse)("tranRightCuisse", tranRightCuisse);
    f("tranLeftPied", tranLeftPied)("tranRightPied", tranRightPied)("parts", parts)("_shoes", _shoes);
    f.operation("OnPalsyed", &PlayerRoot::OnPalsyed).operation("MoveTo", &PlayerRoot::MoveTo);
}

// The order is known to weapons.
std::vector<Ref<Object>> PlayerRoot::jointedParts() const {
    return {tranHead,
            tranBodyUpper,
            tranHandLeft,
            tranHandRight,
            tranLeftCuisse,
            tranRightCuisse,
            tranLeftPied,
            tranRightPied,
            transLeftBras,
            transRightBras,
            &corpsDeAutreStick->object(),
            &playerDirection->object()};
}

// One template serves all fighters: it is built as player 1, and what differs follows from the index.
void PlayerRoot::TakeIndex(int index) {
    playerIndex = index;
    TeamBattleManager::MoveToLayers(object(), 0, playerIndex);
    playerDirection->TakeIndex(playerIndex);
    barre->playerOne = playerIndex == 0;
    for (skinad* part : object().allBelow<skinad>(Hidden::include)) part->Player1 = playerIndex == 1;
}

void PlayerRoot::created() {
    TakeIndex(playerIndex);
    tranHead = &aiLogic->object();
    for (Object* child : object().children()) child->setLocalPosition(child->localPosition() + _standing);
    for (const Ref<Object>& part : jointedParts()) {
        _defaultPosition.push_back(part->localPosition());
        if (part != tranHead) _bodyRigbody2dList.push_back(part->get<Body>());
        if (part != &playerDirection->object()) _bodyColliderList.push_back(part->get<Collider>());
    }
    for (ErrorColliderCheck* check : object().allBelow<ErrorColliderCheck>(Hidden::include))
        _errorColliderChecks.push_back(check);
}

void PlayerRoot::OnInit(GamingPlayerManager* manager) {
    OnPalsyed();  // before he is frozen, or his frozen parts would be let turn
    if (_isInit) {
        if (AbnormalState* states = object().get<AbnormalState>()) states->EndAll();
        Game::brace(*this, false);
        OnResetGame();
        ResetSkinOriginalLayer();
        barre->OnGameReset();
    } else {
        gamingPlayerManager = manager;
        aiLogic->OnInit(this);
        playerDirection->OnInit(aiLogic);
        CacheSkinadOriginalLayer();
        barre->OnInit(manager->gameEndCtrl, this);
        _isInit = true;
    }
    lookToTheMiddle();
}

// Wherever he was steered to when the last round ended.
void PlayerRoot::lookToTheMiddle() {
    playerDirection->face(0);
    tranHead->get<Head>()->SetHeadRotate(!beginsOnTheRight());
}

void PlayerRoot::SetPlayerPosition(Vec3 position) {
    MoveTo(position);  // here at once, as what follows in this step counts on it
    announce(&PlayerRoot::MoveTo, position);
}

void PlayerRoot::OnResetGame() {
    if (decides()) ResetLocalPositionAndRotate();
    if (objShield) objShield->hide();
    for (const Ref<Body>& body : _bodyRigbody2dList) {
        if (!body) continue;
        body->setConstraints(Freeze::all);
        body->setVelocity({});
        body->setAngularVelocity(0);
    }
    for (const Ref<Collider>& collider : _bodyColliderList) collider->setEnabled(true);
}

void PlayerRoot::RigbodyReset() {
    for (const Ref<Body>& body : _bodyRigbody2dList)
        if (body) body->setConstraints(Freeze::none);
}

void PlayerRoot::SetHeadAndFootConstraints(int constraints) {
    for (const size_t i : {1, 2, 5, 6}) _bodyRigbody2dList[i]->setConstraints(constraints);
}

// Were his parts let turn meanwhile, legs and arms would drive them against each other until he tears.
bool PlayerRoot::hasVanished() const {
    const AbnormalState* states = object().get<AbnormalState>();
    return states && states->isActive(AbnormalType::Nihility);
}

void PlayerRoot::deadAnimation() {
    object().hide();
    hp->hide();
    const Object* skull = resources().prefab("Prefabs/Effect/CFX2_EnemyDeathSkull");
    const Object* bang = instantiate(skull, tranBodyUpper->position(), {}, object().parent());
    if (const Object* stars = bang->find("stars"))
        stars->get<Particles>()->startColor = tranHead->getBelow<Sprite>(Hidden::include)->color.withAlpha(1);
}

// What a skill or its template keeps from turning is left to them.
void PlayerRoot::OnPalsy(float palsyTime) {
    if (!_stiff.empty() || hasVanished()) return;
    for (Body* body : object().allBelow<Body>()) {
        if (body->object().get<teleportable>() || body->constraints() == Freeze::rotation) continue;
        body->freeze(Freeze::rotation);
        _stiff.emplace_back(body);
    }
    callLater("OnPalsyed", palsyTime);
}

// Also what is hidden by now: who was disarmed or has fallen gets his weapon back. What has vanished is held
// until it is there again.
void PlayerRoot::OnPalsyed() {
    cancelCalls("OnPalsyed");
    const bool isGone = hasVanished();
    for (const Ref<Body>& body : std::exchange(_stiff, {}))
        if (body && !(isGone && body->constraints() == Freeze::all)) body->release(Freeze::rotation);
}

void PlayerRoot::refresh(const Suit& suit) {
    if (suit.dressIndex != _dressIndex) {
        _dressIndex = suit.dressIndex;
        dress(PartType::Leg, {2, 3});
        dress(PartType::Thigh, {4, 5});
        dress(PartType::Belly, {6});
        dress(PartType::Body, {7});
        dress(PartType::Arm, {8, 9});
        dress(PartType::Cloak, {11});
        dress(PartType::Hand, {12, 13});
        for (const Ref<Sprite>& shoe : _shoes) shoe->picture = getPartSprite(_dressIndex, PartType::Foot);
        ShowSuitEffect(_dressIndex);
    }
    if (suit.avatarIndex != _avatarIndex) {
        _avatarIndex = suit.avatarIndex;
        _cacheHeadSprite = getAvatarSprite(_avatarIndex);
        parts[10]->picture = _cacheHeadSprite;
    }
}

void PlayerRoot::dress(PartType type, std::initializer_list<size_t> slots) {
    const Picture* picture = getPartSprite(_dressIndex, type);
    for (const size_t slot : slots) parts[slot]->picture = picture;
}

const Picture* PlayerRoot::getPartSprite(int dressIndex, PartType type) {
    return resources().get<Picture>(
        fmt::format("Suit/hero{0}/Suit_{0}_{1}", dressIndex, static_cast<int>(type)));
}

const Picture* PlayerRoot::getAvatarSprite(int dressIndex) {
    return resources().get<Picture>(fmt::format("Suit/hero{0}/head_{0}", dressIndex));
}

void PlayerRoot::SetTempHeadSprite(const Picture* sprite) {
    parts[10]->picture = sprite ? sprite : _cacheHeadSprite;
}

// What he holds comes along, or it would tear at his hand.
void PlayerRoot::ResetLocalPositionAndRotate() {
    const std::vector<Ref<Object>> all = jointedParts();
    for (size_t i = 0; i < all.size(); ++i) {
        all[i]->setLocalPosition(_defaultPosition[i]);
        all[i]->setLocalRotation({});
        // The arms wind up by whole turns, so each body is told its angle as well.
        if (Body* body = all[i]->get<Body>()) body->teleport(all[i]->position2(), object().degrees());
    }
    for (Shoulder* shoulder : object().allBelow<Shoulder>()) shoulder->Reset();
    for (const HingeJoint* hinge : object().allBelow<HingeJoint>()) {
        Body* held = hinge->body();
        if (!held || !hinge->connectedBody() ||
            std::find(all.begin(), all.end(), &held->object()) != all.end())
            continue;
        const Vec2 hand = hinge->connectedBody()->object().toWorld(hinge->connectedAnchor());
        held->teleport(held->position() + hand - held->object().toWorld(hinge->anchor()), held->rotation());
    }
}

void PlayerRoot::ResetPlayerPosition() {
    if (decides()) ResetLocalPositionAndRotate();
    for (const Ref<ErrorColliderCheck>& check : _errorColliderChecks) check->ResetCount();
}

PlayerRoot::Motion PlayerRoot::motion() const {
    Motion all;
    for (const Body* part : corpsDeAutreStick->group()) {
        if (part->object().getAbove<PlayerRoot>() != this) continue;
        all.mass += part->mass();
        all.momentum += part->mass() * part->velocity();
    }
    return all;
}

void PlayerRoot::CacheSkinadOriginalLayer() {
    _skinads.clear();
    for (skinad* part : object().allBelow<skinad>(Hidden::include)) {
        _skinads.push_back(part);
        part->CacheOriginalLayer();
    }
}

void PlayerRoot::ResetSkinOriginalLayer() {
    for (const Ref<skinad>& part : _skinads) part->ResetLayer();
}

void PlayerRoot::ShowSuitEffect(int mapind) {
    DestroySuitEffect();
    const SuitEffectConfig::SuitEffect* suit =
        ConfigsManager::getInstance().GetSuitEffectConfig().GetSuitEffect(mapind);
    if (!suit) return;
    for (size_t i = 0; i < suit->effectName.size(); ++i) {
        const Object* effect = resources().prefab("Prefabs/Effect/" + suit->effectName[i]);
        if (!effect) continue;
        const Ref<Sprite>& slot = parts.at(static_cast<size_t>(suit->bindType.at(i)));
        Object* shown = instantiate(effect, &slot->object());
        shown->setLocalPosition(suit->bindPos.at(i));
        _allSuitEffects.push_back(shown);
    }
}

void PlayerRoot::DestroySuitEffect() {
    for (const Ref<Object>& effect : _allSuitEffects)
        if (effect) effect->destroy();
    _allSuitEffects.clear();
}
