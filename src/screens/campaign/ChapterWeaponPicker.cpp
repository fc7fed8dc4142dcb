#include "screens/campaign/ChapterWeaponPicker.h"

#include "engine/time/Standstill.h"
#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/common/AudioManager.h"
#include "profile/config/Global.h"
#include "profile/economy/WeaponManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/modes/SlotPicker.h"

using Ad::AdManagerExtend;

namespace {

const Registered<ChapterWeaponPicker> registered("ChapterWeaponPicker");

int level() {
    return GameManager::Instance() ? GameManager::Instance()->round : 1;
}

}  // namespace

void ChapterWeaponPicker::describe(Fields& f) {
    f("slots", slots)("_txtLevel", _txtLevel);
    f.operation("RandomWeapon", &ChapterWeaponPicker::RandomWeapon);
    f.operation("OnClickSelected", &ChapterWeaponPicker::OnClickSelected);
}

void ChapterWeaponPicker::enabled() {
    the<Standstill>().begin(object());
}

void ChapterWeaponPicker::RandomWeapon() {
    _txtLevel->setKey("Label/Level", level());
    std::vector<int> left = Weapon::WeaponManager::getInstance().getUnlockedWeapoinList(false);
    _offered.clear();
    for (const Ref<SlotPicker>& card : slots) {
        card->object().hide();
        if (left.empty()) continue;
        int& drawn = left[static_cast<size_t>(the<Random>().range(0, static_cast<int>(left.size())))];
        card->OnInit(drawn);
        _offered.push_back(std::exchange(drawn, left.back()));
        left.pop_back();
    }
}

void ChapterWeaponPicker::OnClickSelected(int index) {
    const auto card = static_cast<size_t>(index);
    if (card < _offered.size()) press(&slots[card]->object(), [this, card] { choose(card); });
}

void ChapterWeaponPicker::choose(size_t card) {
    const int chosen = _offered[card];
    std::vector<int> others = _offered;
    std::erase(others, chosen);
    report(chosen, std::move(others));
    Audio::AudioManager::Instance().PlayAudioEffect("catch");
    the<Standstill>().end(object());
    chooseWeaponEvent(chosen);
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::LevelWeaponChoose, false);
}

void ChapterWeaponPicker::report(int chosen, std::vector<int> others) const {
    std::string all = fmt::format("L_{}", chosen);
    for (const int other : others) all += fmt::format("_{}", other);
    ChapterRun::report("level_weaponchoose",
                       {{"chapter_id", ChapterRun::placeOf(ChapterRun::chapter().id, level())},
                        {"weapon_use", all},
                        {"ai_level", ChapterRun::computerLevel()}});
    others.resize(2);
    StatUtilEvent::report("weapon_survival", {{"weapon_num", fmt::format("w_{}", chosen)},
                                              {"enter_type", fmt::format("e_{}", others[0])},
                                              {"param1", fmt::format("p_{}", others[1])},
                                              {"version", Global::VERSION_CODE}});
}
