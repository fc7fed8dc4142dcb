#include "screens/profile/DataBase.h"

#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/Collection.h"
#include "screens/results/RankInfo.h"
#include "screens/results/TierBadge.h"

namespace {

const Registered<DataBase> registered("DataBase");

const UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

void showProgress(Pack::PackItemType type, Image& bar, Text& count, Text& percent) {
    const Pack::Collection& all = Pack::Collection::of(type);
    const size_t owned = all.owned(false).size(),
                 total = std::max<size_t>(1, owned + all.locked(false).size());
    bar.fill = static_cast<float>(owned) / static_cast<float>(total);
    count.set(fmt::format("{}/{}", owned, total));
    percent.set(fmt::format("{}%", owned * 100 / total));
}

}  // namespace

void DataBase::describe(Fields& f) {
    f("_passSlider", _passSlider)("_passLevelPreText", _passLevelPreText);
    f("_passLevelcurText", _passLevelcurText);
    f("_wayToGrade", _wayToGrade)("_behindLabel", _behindLabel);
    f("_weaponSlider", _weaponSlider)("_weaponText", _weaponText)("_weaponProgressText", _weaponProgressText);
    f("_heroSlider", _heroSlider)("_heroText", _heroText)("_heroProgressText", _heroProgressText);
    f("_rankText", _rankText)("_rankImg", _rankImg)("_star", _star)("_allStars", _allStars);
    f("_superStar", _superStar)("_rankPointText", _rankPointText);
    f("_chapterText", _chapterText)("_trophyNumText", _trophyNumText);
    f("_killEasyAiText", _killEasyAiText)("_killNormalAiText", _killNormalAiText);
    f("_killHardAiText", _killHardAiText);
}

void DataBase::Init() {
    SetExp();
    SetWeaponProgress();
    SetHeroProgress();
    SetRankProgress();
    SetChapterProgress();
    SetKillNum();
    SetTrophyNum();
}

// The bar shows the last grade and the present one; a newcomer has no last one, and sees the next.
void DataBase::SetExp() {
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    const int second = std::max(1, grade.Level());
    _passLevelPreText->set(std::to_string(second - 1));
    _passLevelcurText->set(std::to_string(second));
    _passSlider->fill = (grade.Level() == 0 ? 0 : _behindLabel) + grade.GetExpPercentage() * _wayToGrade;
}

void DataBase::SetWeaponProgress() {
    showProgress(Pack::PackItemType::Weapon, *_weaponSlider, *_weaponText, *_weaponProgressText);
}

void DataBase::SetHeroProgress() {
    showProgress(Pack::PackItemType::Skin, *_heroSlider, *_heroText, *_heroProgressText);
}

void DataBase::SetRankProgress() {
    const DivisionConfig& table = ConfigsManager::getInstance().GetDivisionConfig();
    const int points = *profile().rankPoint, rank = Rank::RankManager::getInstance().getCurrRank();
    const bool isAtTop = points >= table.divisions.back().min;
    _star->show(!isAtTop);
    RankInfo::showStars(_allStars, RankInfo::starsOf(rank));
    _superStar->show(isAtTop);
    _rankPointText->set(std::to_string(points));
    _rankImg->show(table.getDivision(rank).idDivision);
    _rankText->setKey(table.getDivision(rank).title);
}

// The chosen one, unless he has only looked at a chapter that is still locked.
void DataBase::SetChapterProgress() {
    const Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
    const int chapter = std::min(chapters.chosenChapter().id, chapters.getCurrentChapter().id);
    _chapterText->setKey("Chapter/ChapterNum", chapter);
}

void DataBase::SetKillNum() {
    _killEasyAiText->set(std::to_string(*profile().KillEasyAiNum));
    _killNormalAiText->set(std::to_string(*profile().KillNormalAiNum));
    _killHardAiText->set(std::to_string(*profile().KillHardAiNum));
}

void DataBase::SetTrophyNum() {
    _trophyNumText->set(std::to_string(*profile().TrophyNum));
}
