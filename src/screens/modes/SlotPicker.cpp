#include "screens/modes/SlotPicker.h"

#include "profile/economy/WeaponManager.h"

namespace {
const Registered<SlotPicker> registered("SlotPicker");
constexpr float dealTime = 0.5f;  // seconds
}  // namespace

void SlotPicker::describe(Fields& f) {
    f("weaponName", weaponName)("_txtDesc", _txtDesc)("_item", _item);
    f.operation("OnShow", &SlotPicker::OnShow);
}

void SlotPicker::OnInit(int weaponID) {
    object().hide();
    id = weaponID;
    _item->OnInit(weaponID);
    weaponName->follow([weaponID] { return Weapon::WeaponManager::getInstance().getWeaponName(weaponID); });
    _txtDesc->follow([weaponID] { return Weapon::WeaponManager::getInstance().getWeaponDesc(weaponID); });
    callLater("OnShow", dealTime, true);
}
