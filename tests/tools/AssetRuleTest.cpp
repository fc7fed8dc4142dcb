/*
 * Gives the asset checks small sets of made-up files and compares their complaints with the
 * expected texts. A test hands its files to mistakes(), which starts a TestApp with them, runs a
 * check and returns the log without the assets folder, so that the texts don't depend on where the
 * files lie. The check is checkAssets unless another is passed, as the last test does to find what
 * is left unused.
 */
#include "common/assets/AssetRule.h"
#include "common/TestApp.h"
#include "common/assets/checkThatAllIsUsed.h"

#include <gtest/gtest.h>

namespace {

// Defining the rule is enough for checkAssets to apply it, as the case of ladder7.json shows. A
// height of 0 is a mistake too, not only a negative one.
const AssetRule ladders("Tables/ladder*.json", [](const AssetFile& file) {
    for (const Value& step : readData(file.path).asList())
        if (step["height"].asNumber() <= 0) reportMistake(step["height"], "a step goes up");
});

using Lines = std::vector<std::string>;

// What the check says of these files, without the folder that they are in.
Lines mistakes(const std::vector<TestApp::File>& files, const std::function<void()>& check = checkAssets) {
    TestApp app(files);
    check();
    // The lines are changed in the log itself. The one character more that is erased is the slash
    // after the folder; a line without the folder stays as it is.
    for (std::string& line : app.log)
        if (const size_t folder = line.find(app.app->settings().assets); folder != line.npos)
            line.erase(folder, app.app->settings().assets.size() + 1);
    return app.log;
}

// The box is 20 by 20, so a circle around (10, 10) with radius 8 fits, from 2 to 18, while radius
// 12 reaches from -2 to 22 and is cut.
std::string svg(const std::string& content) {
    return R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20">)" + content + "</svg>";
}

TEST(AssetRuleTest, EachMistakeIsNamedWithItsPlace) {
    // Each file is checked alone, and an empty list means that it must pass. The line breaks
    // inside the texts matter: in Town.json "Hous" stands behind two of them, hence the 3 in its
    // message.
    const struct {
        TestApp::File file;
        Lines mistakes;
    } cases[] = {
        {{"Prefabs/Good.json", R"({"children": [{"name": "arm"}]})"}, {}},
        {{"Prefabs/UI/Odd One.json", "{\n\"colour\": 1\n}"},
         {"Prefabs/UI/Odd One.json:2: an object has no \"colour\""}},
        {{"Prefabs/List.json", "[1]"}, {"Prefabs/List.json:1: this is no template"}},
        {{"Scenes/Town.json", "{\n\"components\": {\n\"Hous\": {}\n}\n}"},
         {"Scenes/Town.json:3: there is no component \"Hous\""}},
        {{"Prefabs/Map/Map_99.json",
          R"({"components": {"MapReset": {"_subComponents": ["a"]}}, "children": [
              {"name": "a", "components": {"MovibleObject": {}}}, {"name": "b", "components": {"MovibleObject": {}}}]})"},
         {"Prefabs/Map/Map_99.json: _subComponents of MapReset lacks \"b\", so its MovibleObject is not put "
          "back for "
          "the next round"}},
        {{"Prefabs/Duel/Weapons/Jam.json",
          R"({"layer": "arme", "components": {"CircleCollider": {"trigger": true}, "AreaHit": {"_shares": true, "_push": 5}}})"},
         {"Prefabs/Duel/Weapons/Jam.json: AreaHit of \"Jam\" has no _damage to share out"}},
        {{"Prefabs/Duel/Weapons/Tar.json",
          R"({"layer": "arme", "components": {"CircleCollider": {}, "EntryHit": {"_withoutDamage": "nothing"}}})"},
         {"Prefabs/Duel/Weapons/Tar.json: EntryHit of \"Tar\" has nothing to hold back",
          "Prefabs/Duel/Weapons/Tar.json: EntryHit of \"Tar\" has no trigger to meet anybody with"}},
        {{"Prefabs/Duel/Weapons/Glue.json",
          R"({"layer": "arme", "components": {"BoxCollider": {"trigger": true}, "AreaHit": {"_interval": 1}}})"},
         {"Prefabs/Duel/Weapons/Glue.json: AreaHit of \"Glue\" does nothing"}},
        {{"Tables/ladder7.json", "[{\"height\": 1},\n{\"height\": -1}]"},
         {"Tables/ladder7.json:2: a step goes up"}},
        {{"Pictures/good.svg", svg("<circle cx=\"10\" cy=\"10\" r=\"8\" fill=\"#FFB627\"/>")}, {}},
        {{"Pictures/odd.svg", svg("<circle cx=\"10\" cy=\"10\" r=\"8\" fill=\"#123456\"/>\n<text>Hi</text>")},
         {"Pictures/odd.svg:2: the game can't draw <text",
          "Pictures/odd.svg:1: the style sheet has no colour #123456"}},
        {{"Pictures/cut.svg", svg("<circle cx=\"10\" cy=\"10\" r=\"12\" fill=\"#FFF\"/>")},
         {"Pictures/cut.svg: is cut by its box: enlarge the viewBox"}},
        {{"Pictures/bare.svg", svg("")}, {"Pictures/bare.svg: is empty"}},
        {{"Pictures/note.svg", "Draw a bat here"}, {"Pictures/note.svg: this is no SVG drawing"}},
        {{"Audio/hiss.wav", "a long hiss that nobody recorded"},
         {"Audio/hiss.wav: is no sound: Unrecognized audio format"}},
        {{"Texts/English.txt", "UI/A = one\nUI/B\n"}, {"Texts/English.txt:2: \"key = text\" belongs here"}},
        {{"Texts/Martian.txt", ""}, {"Texts/Martian.txt: the game has no such language"}},
        {{"notes.doc", ""}, {"notes.doc: nothing in the game loads such a file"}},
    };
    for (const auto& c : cases) EXPECT_EQ(mistakes({c.file}), c.mistakes) << c.file.path;
}

TEST(AssetRuleTest, TranslationsHaveTheTextsAndPlacesOfEnglish) {
    // UI/A passes because {1}/{0} has the same places in another order. UI/B is there but empty,
    // which counts as untranslated, just like the missing UI/D. UI/C uses a {1} that English
    // lacks; the doubled braces of {{x}} make no place.
    EXPECT_EQ(
        mistakes({{"Texts/English.txt", "UI/A = {0} of {1}\nUI/B = two\nUI/C = {0:00} {{x}}\nUI/D = four"},
                  {"Texts/Korean.txt", "UI/A = {1}/{0}\nUI/B =\nUI/C = {0} {1}\nUI/E = five"}}),
        (Lines{"Texts/English.txt: \"UI/B\" is not translated yet: Korean",
               "Texts/English.txt: \"UI/D\" is not translated yet: Korean",
               "Texts/Korean.txt: \"UI/C\" has other places for numbers and names than English",
               "Texts/Korean.txt: \"UI/E\" is no text of the game"}));
}

TEST(AssetRuleTest, OfTwoFilesWithOnePathTheSecondIsNamed) {
    // Both paths are Configs/a once the ending is gone. Only the first message is compared, so
    // others may follow it.
    EXPECT_EQ(mistakes({{"Configs/a.json", "1"}, {"Configs/a.txt", "1"}}).front(),
              "Configs/a.txt: has the same path as Configs/a.json, so the game finds only one of them");
}

TEST(AssetRuleTest, WhatAClipMovesMustBeInTheTemplateThatPlaysIt) {
    // The clip turns "arm", but Mill has no children. The complaint names the clip's file and
    // line, although it arises only through the template that plays it.
    EXPECT_EQ(
        mistakes({{"Clips/spin.json", R"({"moves": {"arm": {"rotation": [[0, 0], [1, 90]]}}})"},
                  {"Prefabs/Mill.json", R"({"components": {"ClipPlayer": {"clips": ["Clips/spin"]}}})"}}),
        Lines{"Clips/spin.json:1: there is no \"arm\" below \"Mill\""});
}

TEST(AssetRuleTest, PartsOfAWeaponThatMustAgreeAreCompared) {
    const std::string folder = "Prefabs/Duel/Weapons/";
    // Only the seconds of Sooty.json vary; the 2 of Rocket.json stays. Doubled braces become
    // single ones in fmt, and the lone {} takes the number.
    const auto looks = [&](float seconds) {
        return mistakes({{folder + "Rocket/Rocket.json", R"({"components": {"Rocket": {"_dizzyTime": 2}}})"},
                         {folder + "Rocket/Sooty.json",
                          fmt::format(R"({{"components": {{"HideAfter": {{"seconds": {}}}}}}})", seconds)}});
    };
    EXPECT_EQ(looks(2), Lines());
    EXPECT_EQ(looks(3),
              Lines{folder + "Rocket/Sooty.json: HideAfter.seconds is 3, but must be 2, as Rocket._dizzyTime "
                             "says: he looks sooty while he is dizzy"});
    // The volley takes 4 seconds, but the weapon hides after 3, one second too early.
    EXPECT_EQ(
        mistakes(
            {{folder + "Hail.json",
              R"({"name": "hail", "components": {"Volley": {"seconds": 4}, "HideAfter": {"seconds": 3}}})"}}),
        Lines{folder + "Hail.json: \"hail\" hides before its volley is over"});
    EXPECT_EQ(mistakes({{folder + "Fork.json", R"({"name": "fork", "components": {"LeavesHand": {}}})"}}),
              Lines{folder + "Fork.json: \"fork\" comes back to a hand, so it needs a SolidWhenFree"});
}

TEST(AssetRuleTest, WeaponsShowNoFleshAndNoFaceIsBlind) {
    const std::string face =
        R"({"name": "face", "components": {"Sprite": {"picture": "Pictures/Fighter/face/joy"}}})";
    const std::string pupil = R"({"components": {"Sprite": {"picture": "Pictures/Fighter/face/pupil"}}})";
    const auto weapon = [](const std::string& children) {
        return TestApp::File{"Prefabs/Duel/Weapons/Saw.json", "{\"children\": [" + children + "]}"};
    };
    const auto cloud = [](const char* look) {
        return fmt::format(R"({{"name": "dust", "components": {{"Particles": {{{}}}}}}})", look);
    };
    const Lines flesh{
        "Prefabs/Duel/Weapons/Saw.json: the particles of \"dust\" look like flesh: paint them otherwise"};
    const Lines blind{"Prefabs/Duel/Weapons/Saw.json: the eyes of \"face\" have no pupils"};
    // The pupils lie beside the face in the list, not below it, and a single one still leaves the
    // face blind: it takes two.
    const struct {
        std::string children;
        Lines mistakes;
    } cases[] = {
        {cloud(R"("startColor": "wood_light")"), {}},
        {cloud(R"("startColor": "paints.red_light")"), flesh},
        {cloud(R"("colors": ["paper", "#FFB0A000"])"), flesh},
        {face, blind},
        {face + "," + pupil, blind},
        {face + "," + pupil + "," + pupil, {}},
    };
    // Both pictures are supplied in every case, even where nothing shows them, so that a missing
    // one can't add a message of its own.
    const std::string eye = svg("<circle cx=\"10\" cy=\"10\" r=\"8\" fill=\"#FFF\"/>");
    for (const auto& c : cases)
        EXPECT_EQ(mistakes({weapon(c.children),
                            {"Pictures/Fighter/face/joy.svg", eye},
                            {"Pictures/Fighter/face/pupil.svg", eye}}),
                  c.mistakes)
            << c.children;
}

TEST(AssetRuleTest, EachColliderOfAWeaponHasItsLayer) {
    const TestApp::File layers{"Settings/layers.json", *readFile("assets/Settings/layers.json")};
    const Lines touching{
        "Prefabs/Duel/Weapons/Saw.json: \"blade\" lacks its \"layer\", so its BoxCollider touches its own "
        "bearer: \"arme\" for what strikes, \"SolBleu\" for what is thrown"};
    // The parent has the layer "arme" in every case, yet that doesn't help the blade, whose
    // collider needs its own. Being hidden or a trigger is no excuse. Without a collider no layer
    // is asked for, and a DelayedStrike above frees the blade from the rule.
    const struct {
        const char *above, *blade;
        Lines mistakes;
    } cases[] = {
        {"Swoosh", R"("layer": "arme", "components": {"BoxCollider": {}})", {}},
        {"Swoosh", R"("components": {"BoxCollider": {}})", touching},
        {"Swoosh", R"("shown": false, "components": {"BoxCollider": {"trigger": true}})", touching},
        {"Swoosh", R"("components": {"Swoosh": {}})", {}},
        {"DelayedStrike", R"("components": {"BoxCollider": {}})", {}},  // lays all below it on a layer
    };
    for (const auto& c : cases) {
        const std::string weapon = fmt::format(
            R"({{"layer": "arme", "components": {{"{}": {{}}}}, "children": [{{"name": "blade", {}}}]}})",
            c.above, c.blade);
        EXPECT_EQ(mistakes({layers, {"Prefabs/Duel/Weapons/Saw.json", weapon}}), c.mistakes) << weapon;
    }
}

TEST(AssetRuleTest, CloudsAndStarsOfWeaponsLieBehindTheFighters) {
    const Lines hidden{
        "Prefabs/Duel/Weapons/Saw.json: the particles of \"dust\" hide the fighters: their order must be "
        "below 100"};
    // The limit itself is too high: 99 passes and 100 doesn't. It holds only for some pictures:
    // "spark" may have 123, with which "hit" is reported.
    const struct {
        const char *picture, *order;
        Lines mistakes;
    } cases[] = {{"cloud", "99", {}}, {"cloud", "100", hidden}, {"hit", "123", hidden}, {"spark", "123", {}}};
    for (const auto& c : cases) {
        const std::string picture = fmt::format("Pictures/Effects/{}", c.picture);
        const std::string weapon = fmt::format(
            R"({{"name": "dust", "components": {{"Particles": {{"picture": "{}", "order": {}}}}}}})", picture,
            c.order);
        EXPECT_EQ(mistakes({{"Prefabs/Duel/Weapons/Saw.json", weapon},
                            {picture + ".svg", svg("<circle cx=\"10\" cy=\"10\" r=\"8\" fill=\"#FFF\"/>")}}),
                  c.mistakes)
            << weapon;
    }
}

TEST(AssetRuleTest, WhatNothingNamesIsLeftOver) {
    // A name in a comment is no use, so Barn stays unused. The quote in '"' must not open a
    // string, or the strings after it would be read wrongly. The {} of sail_{} covers the 12 of
    // sail_12 but not the word in sail_torn.
    const std::string code = R"(
        open("Prefabs/Mill");  // not "Prefabs/Barn"
        if (mark == '"') play("Audio/" + name, "creak");
        show(fmt::format("Pictures/sail_{}", number), "UI/Turn");)";
    // Names count in several forms: after "template:", with a space inside, and as one of two
    // words in the sounds column of Winds.tsv, which saves howl.wav. The use of "creak" covers
    // creak_2.wav as well. A key in sound.json is no use, so hiss.wav is reported. The files in
    // Configs and Settings are not reported, although nothing names them.
    const std::vector<TestApp::File> files = {
        {"code/Mill.cpp", code},
        {"Prefabs/Mill.json", R"({"from": "template:Prefabs/Tall House"})"},
        {"Prefabs/Tall House.json", "{}"},
        {"Prefabs/Barn.json", "{}"},
        {"Pictures/sail_12.svg", ""},
        {"Pictures/sail_torn.svg", ""},
        {"Configs/Winds.tsv", "id\tsounds\n1\tgust howl\n"},
        {"Settings/sound.json", R"({"hiss": 1})"},
        {"Audio/creak.wav", ""},
        {"Audio/creak_2.wav", ""},
        {"Audio/howl.wav", ""},
        {"Audio/hiss.wav", ""},
        {"Texts/English.txt", "UI/Turn = Turn\nUI/Stop = Stop\n"},
    };
    // The code to search is the folder that the test app has just been given. The messages come
    // sorted by path, not in the order of the files above.
    EXPECT_EQ(mistakes(files, [] { checkThatAllIsUsed(App::current().settings().assets + "/code"); }),
              (Lines{"Audio/hiss.wav: nothing uses it", "Pictures/sail_torn.svg: nothing uses it",
                     "Prefabs/Barn.json: nothing uses it", "Texts/English.txt: nothing uses \"UI/Stop\""}));
}

}  // namespace
