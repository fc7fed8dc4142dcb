#pragma once
#include "engine/prelude.h"

#include "engine/draw/Sprite.h"

enum class PartType;

// One bone of the doll that has a picture: the plain part of a fighter in his colour, its first Sprite, and
// over it what a suit puts there, its second one. Cloak and hat have no plain part, the weapon no suit.
class PuppetPart : public Component {
public:
    void describe(Fields& f) override;

    // Avatars' numbers. What that suit lacks, or a number below 0, leaves the plain part; 0 is a surprise.
    void wear(int cloth, int head);
    void paint(Color skin, Color rest);

private:
    PartType _type{};
    Ref<Sprite> _skin, _suit;
    const Picture* _surprise = nullptr;  // on the head of who will be dressed by chance
    float _shade = 1;                    // of limbs on the far side
};
