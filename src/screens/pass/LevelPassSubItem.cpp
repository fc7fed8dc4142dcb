#include "screens/pass/LevelPassSubItem.h"

#include "profile/config/LevelPassType.h"
#include "profile/economy/LevelPassManager.h"
#include "screens/collections/Collection.h"
#include "screens/collections/LevelPassRewardItem.h"

namespace {
const Registered<LevelPassSubItem> registered("LevelPassSubItem");
}

void LevelPassSubItem::describe(Fields& f) {
    f("_prize", _prize)("_imgBG", _imgBG);
    f("_objLock", _objLock)("_transReceived", _transReceived);
    f("_nomalColor", _nomalColor)("_advancedColor", _advancedColor);
}

void LevelPassSubItem::InitItem(int level, bool isAdvanced, LevelPassType type, int index) {
    _level = level;
    _isAdvanced = isAdvanced;
    _prize->SetData(type, index);
    _imgBG->color = groundOf(type, index);
    OnActiveAdvanced();
}

Color LevelPassSubItem::groundOf(LevelPassType type, int index) const {
    if (type == LevelPassType::Weapon) return Pack::Collection::of(Pack::PackItemType::Weapon).color(index);
    return _isAdvanced ? _advancedColor : _nomalColor;
}

void LevelPassSubItem::OnActiveAdvanced() {
    _objLock->show(_isAdvanced && LevelPassManager::GetInstance().IsLock(_level));
}
