/*
 * Checks how names are masked against a comma-separated word list, first with small made-up lists
 * and then with the real one. Init must load the list before MaskWord can let a name through.
 */
#include "profile/common/MaskWordManager.h"

#include "common/TestApp.h"

#include <gtest/gtest.h>

namespace {

std::string masked(const std::string& list, const std::string& name) {
    // A game of its own for each call, so no list is left over from the one before.
    TestApp game(std::vector<TestApp::File>{{"MaskWord/MaskWord.txt", list}});
    MaskWordManager::Instance().Init();
    return MaskWordManager::Instance().MaskWord(name);
}

TEST(MaskWordManagerTest, EachWordBecomesOneAsterisk) {
    EXPECT_EQ(masked("ab,b", "abab"), "**");
    EXPECT_EQ(masked("ab,b", "bb"), "**");
    // The search goes on behind a match, so the last letter has no partner left.
    EXPECT_EQ(masked("aa", "aaa"), "*a");
    // The second word is " two" with its blank, which the name does not contain at its start.
    EXPECT_EQ(masked("one, two", "two one"), "two *") << "a blank belongs to its word";
    EXPECT_EQ(masked("a,,*", "Anna"), "Ann*")
        << "what replaces a word is searched too, and letters differ by size";
    EXPECT_EQ(masked("", "Anna"), "Anna");
}

TEST(MaskWordManagerTest, NobodyReadsANameBeforeTheListIsThere) {
    TestApp game;
    // Without a list the whole name is replaced, not shown unchecked.
    EXPECT_EQ(MaskWordManager::Instance().MaskWord("Anna"), "*");
    MaskWordManager::Instance().Init();
    EXPECT_NE(MaskWordManager::Instance().MaskWord("Fuckface"), "Fuckface");
}

// Short swear words stand inside of ordinary names, and of ordinary words that players call themselves.
TEST(MaskWordManagerTest, OrdinaryNamesStayWhole) {
    TestApp game;
    MaskWordManager::Instance().Init();
    for (const char* name :
         {"Player123456", "Anna",      "Saltwater", "Dick",      "Cassandra",  "Аня",        "小明",
          "Yamashita",    "YAMASHITA", "Kinoshita", "Shital",    "Scunthorpe", "SCUNTHORPE", "Merdeka",
          "Porras",       "Salopek",   "Slutskaya", "Babitch",   "Bastardi",   "Schwanker",  "Kontoleon",
          "Sundal",       "Aviador",   "Сукачёв",   "Барсукарь", "Lồng"})
        EXPECT_EQ(MaskWordManager::Instance().MaskWord(name), name);
}

}  // namespace
