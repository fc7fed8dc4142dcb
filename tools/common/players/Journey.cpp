#include "common/players/Journey.h"

#include "engine/object/World.h"
#include "engine/store/Language.h"
#include "profile/economy/GoldManager.h"
#include "screens/collections/PackItem.h"

#include <algorithm>
#include <stdexcept>

using Pack::Collection;
using Pack::PackItemType;

namespace {

const std::string page = "Canvas/FunPatternPage/", boards = page + "pack/",
                  unlock = "Canvas/MidUI/UnlockDialog/panel/ways/";

std::vector<const Pack::PackItem*> cellsOnScreen() {
    std::vector<const Pack::PackItem*> cells;
    for (const Object* root : the<World>().roots())
        for (const Pack::PackItem* cell : root->allBelow<Pack::PackItem>()) cells.push_back(cell);
    return cells;
}

const char* boardOf(PackItemType type) {
    return type == PackItemType::Weapon ? "weapons" : "suits";
}

// Of what he lacks and can have for gold; 0 when there is nothing.
int cheapest(const Collection& all) {
    int best = 0;
    for (const int id : all.locked(false)) {
        const bool isSold =
            all.source(id) == UnlockItemSource::GOLD || all.source(id) == UnlockItemSource::GOLDORVIDEO;
        if (isSold && (best == 0 || all.price(id) < all.price(best))) best = id;
    }
    return best;
}

int firstForVideos(const Collection& all) {
    for (const int id : all.locked(false))
        if (all.source(id) == UnlockItemSource::VIDEO || all.source(id) == UnlockItemSource::GOLDORVIDEO)
            return id;
    return 0;
}

}  // namespace

void Journey::play() {
    learn();
    choose();
    fight("first round");
    setUp();
    makeProfile();
    playTogether();
    earnWeapon();
    if (!watchFor(PackItemType::Skin)) throw std::runtime_error("no suit is given for videos");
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
        _thumbs.rollTo(item->object());
        return item->object();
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
    chooseWeapon(8);
    openBoard("left", "suits");
    show("suits");
    closeBoard();
}

void Journey::chooseWeapon(int id) {
    openBoard("left", "weapons");
    show("weapons");
    _thumbs.tap(cell(id));
    show("weapon chosen");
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
    _thumbs.wait(popped);
    _thumbs.write(profile + "me/code", "FIRSTBISCUIT");
    _thumbs.tap(profile + "me/redeem/ready");
    show("code refused");
    _thumbs.wait(3);
    _thumbs.write(profile + "me/code", "LASTBISCUIT");
    claim(profile + "me/redeem/ready");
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

void Journey::earnWeapon() {
    for (int fights = 0;; ++fights) {
        go(home + "left/solo");
        if (buy(PackItemType::Weapon)) return;
        if (fights == 10) throw std::runtime_error("ten fights don't pay for a weapon");
        fight("to earn gold", fights);
    }
}

bool Journey::buy(PackItemType type) {
    const Collection& all = Collection::of(type);
    const int id = cheapest(all);
    if (id == 0 || Gold::GoldManager::getInstance().getGold() < all.price(id)) return false;
    openBoard("left", boardOf(type));
    _thumbs.tap(cell(id));
    show(fmt::format("{} for sale", boardOf(type)));
    _thumbs.tapTwice(unlock + "gold");
    takeNew(type, id);
    return true;
}

// The dialog of a weapon closes after each video.
bool Journey::watchFor(PackItemType type) {
    const Collection& all = Collection::of(type);
    const int id = firstForVideos(all);
    if (id == 0) return false;
    openBoard("left", boardOf(type));
    for (int left = all.videosLeft(id); left > 0; --left) {
        if (!isThere(unlock + "video")) _thumbs.tap(cell(id));
        show(fmt::format("{} for videos", boardOf(type)));
        watchVideo(unlock + "video");
    }
    takeNew(type, id);
    return true;
}

void Journey::takeNew(PackItemType type, int id) {
    show(fmt::format("new among the {}", boardOf(type)));
    _thumbs.tapTwice(views +
                     (type == PackItemType::Weapon ? "GetItemDialog/panel/take" : "GetSkinDialog/take"));
    _thumbs.wait(popped);
    _thumbs.tap(cell(id));
    show(fmt::format("own {}", boardOf(type)));
    closeBoard();
}
