#include "screens/showcase/PuppetPart.h"

#include "match/fighter/PlayerRoot.h"

namespace {
const Registered<PuppetPart> registered("PuppetPart");
}

void PuppetPart::describe(Fields& f) {
    f("_type", _type)("_skin", _skin)("_suit", _suit)("_shade", _shade)("_surprise", _surprise);
}

void PuppetPart::wear(int cloth, int head) {
    if (_type == PartType::None) return;
    const bool isHat = _type == PartType::Head;
    if ((isHat ? head : cloth) <= 0) _suit->picture = isHat && head == 0 ? _surprise : nullptr;
    else _suit->picture = isHat ? PlayerRoot::getAvatarSprite(head) : PlayerRoot::getPartSprite(cloth, _type);
}

void PuppetPart::paint(Color skin, Color rest) {
    const Color shade{_shade, _shade, _shade, 1};
    if (_skin) _skin->color = skin * shade;
    if (_suit) _suit->color = rest * shade;
}
