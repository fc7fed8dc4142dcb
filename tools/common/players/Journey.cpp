#include "common/players/Journey.h"

#include "engine/object/World.h"
#include "engine/store/Language.h"
#include "engine/widgets/Rect.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/collections/PackItem.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace {

const std::string page = "Canvas/FunPatternPage/", boards = page + "pack/";

std::vector<const Pack::PackItem*> cellsOnScreen() {
    std::vector<const Pack::PackItem*> cells;
    for (const Object* root : the<World>().roots())
        for (const Pack::PackItem* cell : root->allBelow<Pack::PackItem>()) cells.push_back(cell);
    return cells;
}

struct Offer {
    int weapon = 0, price = std::numeric_limits<int>::max();
};

Offer cheapestWeapon() {
    const Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    Offer best;
    for (const Pack::PackItem* cell : cellsOnScreen()) {
        const int id = cell->index(), price = weapons.getWeaponCostGold(id);
        if (weapons.isLocked(id) && weapons.getWeaponSource(id) == UnlockItemSource::GOLD &&
            price < best.price)
            best = {id, price};
    }
    return best;
}

// One that is had for videos.
int suitForVideos() {
    const Skin::SkinManager& suits = Skin::SkinManager::getInstance();
    for (const Pack::PackItem* cell : cellsOnScreen())
        if (!suits.checkSkinIsUnlock(cell->index()) && suits.getskinVideoTimesMax(cell->index()) > 0)
            return cell->index();
    throw std::runtime_error("no suit is given for videos");
}

}  // namespace

void Journey::play() {
    learn();
    choose();
    fight("first round");
    setUp();
    makeProfile();
    playTogether();
    buy();
    watchForSuit();
    _thumbs.tap(page + "safe/toolbar/home");
    show("home again");
}

void Journey::learn() {
    show("title");
    _thumbs.sees("Canvas/start");
    show("privacy");
    _thumbs.tap("Canvas/PrivacyDialog/panel/answers/yes");
    _thumbs.tap("Canvas/start/go");
    show("controls");
    _thumbs.tap(toast + "ControlModeDialog/root/panel/choices/left");
    show("walk");
    _thumbs.push("Canvas/controls/left/ring", {1, 0}, 2.2f);
    show("jump");
    // Letting go of the stick has used his skill, and while that holds him up he can't jump.
    for (int tried = 0; tried < 5; ++tried) {
        _thumbs.push("Canvas/controls/left/ring", {0, 1}, 4);
        if (_thumbs.sees("Canvas/skill", 2)) break;
    }
    _page("tutorial's fight");
    if (!_thumbs.fightUntil("Canvas/end")) throw std::runtime_error("the tutorial does not end");
    show("tutorial done");
    _thumbs.tap("Canvas/end/home");
    show("name");
    _thumbs.tap("Canvas/MidUI/PlayerNameView/panel/answers/yes");
    show("home");
}

void Journey::openBoard(const std::string& side, const std::string& kind) {
    _thumbs.tap(boards + side + "/" + kind);
    _thumbs.wait(popped);
}

void Journey::closeBoard() {
    _thumbs.tap(boards + "boards/left/content/close");
    _thumbs.wait(popped);
}

// On the open board, rolled to where a thumb reaches it.
const Object& Journey::cell(int index) {
    for (const Pack::PackItem* item : cellsOnScreen()) {
        if (item->index() != index) continue;
        const Object& cell = item->object();
        const Vec2 middle = Rect::boxOf(*the<World>().find(boards + "boards/left")).center();
        const Vec2 board = the<World>().find(boards + "boards/left")->toWorld(middle);
        for (int i = 0; i < 30 && !Thumbs::reaches(cell); ++i) {
            const Vec2 way(0, cell.position().y < board.y ? 75.0f : -75.0f);
            _thumbs.drag(board - way, board + way);
        }
        return cell;
    }
    throw std::runtime_error("the board lacks number " + std::to_string(index));
}

void Journey::choose() {
    go(home + "left/solo");
    show("one player");
    _thumbs.tap(page + "safe/middle/map");
    _thumbs.wait(3);  // the list rolls by
    show("maps");
    _thumbs.tap("Canvas/MapSelectView/safe/done");
    _thumbs.wait(popped);
    openBoard("left", "weapons");
    show("weapons");
    _thumbs.tap(cell(8));
    show("weapon chosen");
    openBoard("left", "suits");
    show("suits");
    closeBoard();
}

void Journey::fight(const std::string& name, int attempt) {
    _thumbs.tap(page + "safe/start");
    awaitFight();
    show(name);
    for (int round = 0; round < 3; ++round) {
        fightRound(attempt);
        _thumbs.sees(goOn);
        _thumbs.wait(1);
        if (round == 0) show(name + ", result");
        leaveResult();
    }
    leaveMatch();
}

void Journey::setUp() {
    _thumbs.tap(home + "toolbar/setting");
    show("settings");
    _thumbs.tap(toast + "SettingLayer/panel/tabs/language");
    show("languages");
    // Into the last one of the list, and back again.
    const auto all = the<Language>().all();
    const auto own = std::find(all.begin(), all.end(), the<Language>().current()) - all.begin();
    const auto& buttons = the<World>().find(toast + "SettingLayer/panel/pages/language")->children();
    _thumbs.tap(*buttons.back());
    show("another language");
    _thumbs.tap(*buttons.at(static_cast<size_t>(own)));
    _thumbs.tap(toast + "SettingLayer/panel/tabs/controls");
    show("steering");
    _thumbs.tap(toast + "SettingLayer/panel/close");
    _thumbs.wait(popped);
}

void Journey::makeProfile() {
    const std::string profile = "Canvas/MidUI/PlayerDataView/panel/",
                      faces = "Canvas/MidUI/PlayerIconChangeView/panel/";
    _thumbs.tap(home + "profile");
    _thumbs.write(profile + "me/name", "Crumb");
    show("profile");
    _thumbs.tap(profile + "me/portrait");
    _thumbs.wait(popped);
    _thumbs.tap(*the<World>().find(faces + "scroll/content")->child(1));
    show("faces");
    _thumbs.tap(faces + "save");
    _thumbs.write(profile + "me/code", "FIRSTBISCUIT");
    _thumbs.tap(profile + "me/redeem/ready");
    show("code refused");
    _thumbs.wait(3);
    _thumbs.write(profile + "me/code", "LASTBISCUIT");
    _thumbs.tap(profile + "me/redeem/ready");
    _thumbs.wait(popped);
    show("code redeemed");
    _thumbs.tap("Canvas/MidUI/LevelPassRewardView/panel/take");
    _thumbs.tap(profile + "close");
    _thumbs.wait(popped);
}

void Journey::playTogether() {
    go(home + "left/two");
    const std::string where = toast + "TwoPlayerSelectView";
    if (_thumbs.sees(where, 1)) {
        show("two players, where?");
        go(where + "/panel/choices/local");
    }
    show("two players");
    fight("two players' round");
}

void Journey::buy() {
    for (int fights = 0;; ++fights) {
        go(home + "left/solo");
        openBoard("left", "weapons");
        const Offer offer = cheapestWeapon();
        if (Gold::GoldManager::getInstance().getGold() >= offer.price) {
            _thumbs.tap(cell(offer.weapon));
            show("weapon for sale");
            _thumbs.tap("Canvas/MidUI/UnlockDialog/panel/ways/gold");
            show("weapon bought");
            _thumbs.tap("Canvas/MidUI/GetItemDialog/panel/take");
            return show("own weapon");
        }
        if (fights == 10) throw std::runtime_error("ten fights don't pay for a weapon");
        closeBoard();
        fight("to earn gold", fights);
    }
}

void Journey::watchForSuit() {
    openBoard("left", "suits");
    const int suit = suitForVideos();
    _thumbs.tap(cell(suit));
    show("suit for videos");
    for (const char* video : {"video", "second video"}) {
        _thumbs.tap("Canvas/MidUI/UnlockDialog/panel/ways/video");
        show(video);
        _thumbs.tap("Film/safe/take", 20);
        show(video + std::string(" watched"));
    }
    _thumbs.tap("Canvas/MidUI/GetSkinDialog/take");
    _thumbs.tap(cell(suit));
    show("own suit");
    closeBoard();
}
