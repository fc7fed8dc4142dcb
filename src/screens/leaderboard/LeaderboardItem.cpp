#include "screens/leaderboard/LeaderboardItem.h"

#include "match/effects/ThingPicture.h"
#include "profile/economy/SkinManager.h"

namespace {
const Registered<LeaderboardItem> registered("LeaderboardItem");
}

void LeaderboardItem::describe(Fields& f) {
    f("_bg", _bg)("_userBg", _userBg)("_rankBg", _rankBg)("_rankbgSprite", _rankbgSprite);
    f("_rankText", _rankText);
    f("_userName", _userName)("_userIcon", _userIcon)("_scoreText", _scoreText);
}

void LeaderboardItem::SetData(const Cloud::LeaderboardItemData& itemdata) {
    if (itemdata._isLocalUser) _bg->color = _userBg;
    const int place = itemdata._rankID;
    const bool hasMedal = place >= 1 && place <= std::ssize(_rankbgSprite);
    _rankBg->object().show(hasMedal);
    if (hasMedal) _rankBg->picture = _rankbgSprite[static_cast<size_t>(place - 1)];
    _rankText->set(place < 1 ? "-" : std::to_string(place));
    _userName->set(itemdata._userName);
    _scoreText->set(std::to_string(itemdata._score));
    _userIcon->picture = Skin::SkinManager::getInstance().getSkinIconSprite(itemdata._iconid);
}
