#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "match/state/Announcing.h"
#include "profile/config/Suit.h"

#include <vector>

class AILogic;
class BaseAbnormalState;
class ErrorColliderCheck;
class GamingPlayerManager;
class PlayerDirection;
class barre;
class skinad;

// What a suit puts on a fighter. The numbers are part of the pictures' names.
enum class PartType { None, Foot, Leg, Belly, Body, Arm, Thigh, Cloak, Head, Hand };

// One fighter: a ragdoll of twelve bodies that hinges hold together, each a direct child of this object. It
// names every part for the weapons and the match, and does to the body as a whole what they ask for: dress
// it, put it back into its rest pose, freeze, paralyse and free it. How he moves is the business of
// `PlayerDirection`, his health that of `barre`. The root itself stays where the map has put it, while the
// parts walk away.
class PlayerRoot : public Announcing {
public:
    void describe(Fields& f) override;
    void created() override;

    void TakeIndex(int index);                        // whose layers and colour he has, from 0
    void SetPlayerPosition(Vec3 position);            // of the root, with everything below it
    void OnInit(GamingPlayerManager* manager);        // at every round; the first time wires his parts
    void OnResetGame();                               // back into the rest pose, frozen
    void RigbodyReset();                              // free to move
    void SetHeadAndFootConstraints(int constraints);  // of hands and feet
    void SetActive(bool isActive) { object().show(isActive); }
    bool isShielded() const { return objShield && objShield->isShown(); }  // weapons skip him
    bool hasVanished() const;  // a skill hides him, and holds all his parts
    void deadAnimation();

    // He can't turn any part of himself, nor what he holds. A second paralysis does not prolong the first.
    void OnPalsy(float palsyTime);
    void OnPalsyed();

    void refresh(const Suit& suit);
    void ShowSuitEffect(int mapind);
    void DestroySuitEffect();
    void SetTempHeadSprite(const Picture* sprite);  // nothing gives the avatar's head back
    static const Picture* getPartSprite(int dressIndex, PartType type);
    static const Picture* getAvatarSprite(int dressIndex);

    void ResetLocalPositionAndRotate();
    void ResetPlayerPosition();  // the same for one who got stuck
    Vec2 standing() const { return _standing; }
    const std::vector<Ref<Collider>>& GetColliderList() const { return _bodyColliderList; }
    // Of his hips and all of his that joints hold to them, as what he holds.
    struct Motion {
        float mass = 0;
        Vec2 momentum;
    };
    Motion motion() const;
    void CacheSkinadOriginalLayer();
    void ResetSkinOriginalLayer();

    Ref<::barre> barre;
    Ref<Object> tranHead, tranBodyUpper;
    Ref<Object> tranHandLeft, tranHandRight;      // forearms; weapons hang from the left one
    Ref<Object> tranLeftCuisse, tranRightCuisse;  // thighs
    Ref<Object> tranLeftPied, tranRightPied;      // lower legs with the feet
    Ref<Object> transLeftBras, transRightBras;    // upper arms
    int playerIndex = 0;
    bool beginsOnTheRight() const { return playerIndex % 2 == 1; }  // on every map
    Ref<Body> corpsDeAutreStick;  // the hips, which hits on a limb also push
    Ref<Body> headRigibody;
    Ref<AILogic> aiLogic;
    Ref<PlayerDirection> playerDirection;
    Ref<Object> bombEff, weaponEff;  // effects that weapons borrow and place
    Ref<Object> objShield;
    Ref<Object> hp;
    Ref<BaseAbnormalState> abnormalState;
    // What the suit changes: 2, 3 leg, 4, 5 thigh, 6 belly, 7 body, 8, 9 arm, 10 head, 11 cloak, 12, 13 hand;
    // 0 and 1, the feet, stay.
    std::vector<Ref<Sprite>> parts;
    Ref<GamingPlayerManager> gamingPlayerManager;

private:
    void lookToTheMiddle();
    void MoveTo(Vec3 position) { object().setPosition(position); }
    std::vector<Ref<Object>> jointedParts() const;
    void dress(PartType type, std::initializer_list<size_t> slots);

    Vec2 _standing;  // where inside the root his soles stand in the rest pose
    std::vector<Vec3> _defaultPosition;
    std::vector<Ref<Body>> _bodyRigbody2dList;  // upper body, hands, thighs, feet, arms, hips, steering body
    std::vector<Ref<Collider>> _bodyColliderList;  // head, upper body, hands, thighs, feet, arms, hips
    std::vector<Ref<Body>> _stiff;                 // by paralysis, while it lasts
    std::vector<Ref<ErrorColliderCheck>> _errorColliderChecks;
    std::vector<Ref<skinad>> _skinads;
    std::vector<Ref<Sprite>> _shoes;  // over the feet; most suits have none
    std::vector<Ref<Object>> _allSuitEffects;
    const Picture* _cacheHeadSprite = nullptr;
    int _dressIndex = -1, _avatarIndex = -1;
    bool _isInit = false;
};
