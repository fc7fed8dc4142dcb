#include "screens/home/HeroSuitCtrl.h"
#include "common/players/Thumbs.h"
#include "engine/store/Language.h"
#include "profile/store/UserDataManager.h"
#include "screens/PrizesTest.h"
#include "screens/showcase/PlayerSpine.h"

#include <map>
#include <regex>
#include <set>

namespace {

using Pack::Collection;
using Pack::PackItemType;
using testing::ElementsAre;

const std::string ways = "Canvas/HomePage/safe/offer/ways/";

struct HeroSuitCtrlTest : PrizesTest {
    HeroSuitCtrlTest() {
        the<World>().load("Main");
        seconds(0.5f);
    }
    static UI::MainUI::HeroSuitCtrl& showcase() {
        return *find("Canvas/HomePage")->getBelow<UI::MainUI::HeroSuitCtrl>();
    }
    static void own(PackItemType type) {
        const Collection& all = Collection::of(type);
        for (const int id : all.locked(false)) all.unlock(id);
    }
    void offerSuit(int id) {
        own(PackItemType::Weapon);
        for (int i = 0; i < 2000 && !isOffered(id); ++i) showcase().ShowModel();
        ASSERT_TRUE(isOffered(id));
        seconds(0.1f);
    }
    static bool isOffered(int suit) {
        return showcase().offer().type == PackItemType::Skin && showcase().offer().id == suit;
    }
    // The first of at least three letters.
    static std::string wordInCapitals(const std::string& text) {
        std::smatch word;
        return std::regex_search(text, word, std::regex("[A-Z]{3,}")) ? word.str() : "";
    }
    static std::vector<std::string> buttons() {
        std::vector<std::string> shown;
        for (const char* name : {"weapon", "suit", "video", "pass", "wheel", "club"})
            if (sees(ways + name)) shown.emplace_back(name);
        return shown;
    }
};

TEST_F(HeroSuitCtrlTest, OneOfferInFiveIsASuit) {
    int suits = 0;
    for (int i = 0; i < 400; ++i) {
        showcase().ShowModel();
        suits += showcase().offer().type == PackItemType::Skin;
    }
    EXPECT_NEAR(suits, 80, 24);  // three standard deviations
}

TEST_F(HeroSuitCtrlTest, AWeaponIsHeldInThePlayersColour) {
    own(PackItemType::Skin);
    for (const int color : {5, 0}) {
        UserDataManager::GetInstance().settingSaveData->funDuelData.player1Suit.skinIndex = color;
        showcase().ShowModel();
        EXPECT_EQ(showcase().object().find("fighter")->get<PlayerSpine>()->colorIndex, color);
    }
}

TEST_F(HeroSuitCtrlTest, EachSuitHasTheButtonsOfItsSource) {
    const std::map<int, std::vector<std::string>> wanted = {
        {4, {"suit"}}, {7, {"suit", "video"}}, {12, {"pass"}}, {18, {"wheel"}}, {20, {"pass"}}};
    for (const auto& [suit, names] : wanted) {
        offerSuit(suit);
        EXPECT_EQ(buttons(), names) << suit;
    }
    own(PackItemType::Skin);
    showcase().ShowModel();
    EXPECT_THAT(buttons(), ElementsAre());
}

// Until there is a club that gives it away, its code is the only way to this suit.
TEST_F(HeroSuitCtrlTest, TheCodeOfTheClubsSuitIsToldInEachLanguageAndPaysIt) {
    constexpr int cardboardBox = 72;
    const std::string invitation = "Canvas/ToastUI/DiscordDialog/panel/",
                      me = "Canvas/MidUI/PlayerDataView/panel/me/";
    offerSuit(cardboardBox);
    tap(ways + "club");
    std::set<std::string> told;
    for (const std::string& language : the<Language>().all()) {
        the<Language>().set(language);
        told.insert(wordInCapitals(text(invitation + "detail")));
        told.insert(wordInCapitals(the<Language>().text("HERO/RedeemTip")));
    }
    ASSERT_EQ(told.size(), 1u) << testing::PrintToString(told);
    tap(invitation + "join");
    tap("Canvas/HomePage/safe/profile");
    Thumbs(*app).write(me + "code", *told.begin());
    tap(me + "redeem/ready");
    EXPECT_TRUE(Collection::of(PackItemType::Skin).isOwned(cardboardBox));
    EXPECT_FALSE(isOffered(cardboardBox));
}

TEST_F(HeroSuitCtrlTest, AVideoHalvesThePriceOfTheSnowmanAndABrokenOneDoesNot) {
    constexpr int snowman = 7;
    offerSuit(snowman);
    watchVideo(ways + "video", "close");
    EXPECT_EQ(text(ways + "suit/label"), " 240");
    watchVideo(ways + "video");
    EXPECT_EQ(text(ways + "video/label"), "1/2");
    EXPECT_EQ(text(ways + "suit/label"), "X120");

    Gold::GoldManager::getInstance().addGold(130 - gold());
    tap(ways + "suit");
    EXPECT_EQ(gold(), 10);
    seconds(1);
    tap("Canvas/MidUI/GetSkinDialog/take");
    EXPECT_TRUE(Collection::of(PackItemType::Skin).isOwned(snowman));
    EXPECT_FALSE(isOffered(snowman));
}

}  // namespace
