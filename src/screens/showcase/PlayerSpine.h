#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"
#include "engine/widgets/Graphic.h"

#include <functional>
#include <string>

class Puppet;
struct Suit;

// The fighter that pages show: he wears a suit, holds a weapon, and moves. The template
// "Prefabs/UI/PlayerSpine" is one to put on any page; he stands on the middle of its lower side, and a scale
// of -1 turns him round. The fields say how he looks in the beginning.
//
//     {"from": "Prefabs/UI/PlayerSpine",
//      "components": {"PlayerSpine": {"cloth": 46, "weapon": 8, "color": 6, "animation": "cheer"}}}
//
// Head, cloth and weapon are seen when `UpdatePlayerSkin` is called after them. Tapping him gives him another
// colour, one that no other fighter on the page has.
class PlayerSpine : public Component {
public:
    static constexpr const char* defaultAnimationName = "idle";

    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;

    // Numbers of the avatar and the weapon table; below 0 takes it away.
    void SetHeadSkinData(int headID);
    void SetClothSkinData(int clothID);  // a whole suit brings its own head
    void SetWeaponSkinData(int weaponID);
    void UpdatePlayerSkin();
    void SetColor(int colorID);   // of the suit colours; 0 keeps the one he has
    void takeColor(int colorID);  // 0 is one as well
    void takeOwnColor();          // the player's, as he chose it for the mode that he saw last
    void SetSkinData(int clothID, int weaponID, int colorID);
    void wear(const Suit& suit, int weaponID);  // all of that, as duels keep it
    void UpdateDefaultColor(Color color);

    // "swing", "cheer", "fall", or a way to hold a weapon, as the weapon table names it. What he doesn't know
    // he ignores. Without `isLoop` he then stands as before, or stays down.
    void PlayAnimation(const std::string& animationName, bool isLoop);

    void changeColor();                  // he was tapped
    void SetSpineRaycast(bool raycast);  // whether he can be
    std::function<void(int)> onColorChanged;

    int colorIndex = 0;
    bool isAllSpineColor = false;  // suit and weapon take the colour too

private:
    void freeColor() const;

    Ref<Puppet> _skeletonGraphic;
    Ref<Sprite> _weapon;
    Ref<Graphic> _touched;
    int _head = -1, _cloth = -1, _held = -1;  // what the template says, then what was set last
    int _color = 0;
    std::string _animation;
    bool _isDefaultSkin = true;  // no whole suit
    bool _tookColor = false;
    Color _defaultColor;
};
