#pragma once
#include "common/neighbours/UnansweredAdverts.h"
#include "engine/store/Preferences.h"
#include "engine/widgets/ScrollView.h"
#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/FunPatternDuelData.h"
#include "screens/ScreenTest.h"
#include "screens/collections/SkinPackView.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/collections/WeaponPackView.h"

// Videos that end when the test says so.
struct Videos : UnansweredAdverts {
    bool showRewardVideo(const std::string& scene) override {
        if (areLoaded) asked.push_back(scene);
        return areLoaded;
    }
    bool areLoaded = true;
    std::vector<std::string> asked;
};

// A mode's page with boards, and somebody with thumbs in front of it.
class BoardsTest : public testing::Test, protected ScreenTest {
protected:
    BoardsTest() {
        the<Neighbours>().adverts.reset(videos);
        the<Preferences>().setInt("FIRST_SHOW_WEAPON", 1);
        hub = page("Prefabs/UI/Pack/WeaponAndSkinPack").get<Pack::WeaponAndSkinPack>();
        hub->object().setFirst();
        hub->chooseWeaponEvent.add(&_listener, [this](bool isLeft, int id) {
            (isLeft ? record.player1Weapon : record.player2Weapon) = id;
        });
        hub->chooseSkinEvent.add(&_listener, [this](bool isLeft, int id) {
            (isLeft ? record.player1Suit : record.player2Suit).SetAvatarAndDressIndex(id);
        });
        hub->init(&record);
        seconds(0.1f);
    }
    ~BoardsTest() override { EXPECT_EQ(log, std::vector<std::string>()); }

    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::getInstance(); }
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    static Gold::GoldManager& gold() { return Gold::GoldManager::getInstance(); }
    static void setGold(int amount) { gold().addGold(amount - gold().getGold()); }

    // "left/weapons", "right/suits"
    void open(const std::string& tab) { tap("Canvas/pack/" + tab); }
    void tapAt(Vec2 place) {
        the<Input>().down(1, place);
        the<Input>().up(1);
        seconds(0.05f);
    }
    template <class View = Pack::WeaponPackView> View& board(const std::string& side = "left") {
        const char* name = std::is_same_v<View, Pack::SkinPackView> ? "/content/skins" : "/content/weapons";
        return *find("Canvas")->find("pack/boards/" + side + name)->template get<View>();
    }
    // Rolls the board until the cell is in its middle, and taps it there.
    void tapCell(Pack::PackView& board, int id) {
        seconds(0.05f);
        const Object& cell = board.getPackItem(id)->object();
        auto* scroll = board.object().getBelow<ScrollView>();
        const Rect& content = *scroll->content();
        const float room = Rect::boxOf(scroll->object()).size().y, all = content.size().y;
        const float above = content.box().max.y - content.object().toOwn(cell.position2()).y;
        scroll->setPlace({0, 1 - std::clamp((above - room / 2) / (all - room), 0.0f, 1.0f)});
        seconds(0.05f);
        tapAt(cell.position2());
        seconds(0.4f);
    }
    static std::vector<int> idsOn(const Pack::PackView& board) {
        std::vector<int> ids;
        for (const Pack::PackItem* cell : board.object().template allBelow<Pack::PackItem>())
            ids.push_back(cell->index());
        return ids;
    }
    template <class Manager, class Source> static int first(Manager ids, Source isWanted) {
        for (const int id : ids)
            if (id != 0 && isWanted(id)) return id;
        ADD_FAILURE() << "the tables have nothing like that";
        return 0;
    }
    static int lockedWeapon(UnlockItemSource source) {
        return first(weapons().getLockedWeaponList(),
                     [&](int id) { return weapons().getWeaponSource(id) == source; });
    }
    static int lockedSuit(UnlockItemSource source) {
        return first(Pack::Collection::of(Pack::PackItemType::Skin).locked(false),
                     [&](int id) { return skins().getSkinSource(id) == source; });
    }
    void watchVideo() {
        tap(unlockDialog + "/panel/ways/video");
        adverts().onAdRewarded();
        seconds(0.2f);
    }
    const std::string unlockDialog = "Canvas/MidUI/UnlockDialog";

    Videos* videos = new Videos;
    Pack::WeaponAndSkinPack* hub = nullptr;
    Duel::FunPatternDuelData record;

private:
    Referable _listener;
};
