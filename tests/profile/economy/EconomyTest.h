/*
 * Starts a game on tables small enough to work out each expected value by hand. The constructor
 * passes them to startWith, and a derived fixture calls startWith again from its own constructor
 * to add what it needs; the tables named here stay in force unless one of the same name replaces
 * them. The helpers repeat random draws and listen to events.
 */
#pragma once
#include "profile/ProfileTest.h"

#include <gmock/gmock.h>

#include <set>

// A game with a few small tables. Their cells are written with "|" between them.
class EconomyTest : public ProfileTest {
protected:
    using Ids = std::vector<int>;

    // The rows are chosen to tell rules apart. The index of the weapons 1 to 4 runs 4, 3, 2, 1, so
    // an order by index cannot be mistaken for one by id. Weapon 9 belongs to everybody and is
    // disabled, weapon 8 is for sale and disabled. Avatar 6 is disabled too.
    EconomyTest() {
        startWith({
            table("WeaponConfig", "id|name|source|gold|vTimes|vTrial|index|isWifi|isFirstRandom|isDisable\n"
                                  "0\n"
                                  "1|Weapon/W1|DEFAULT||||4|1\n"
                                  "2|Weapon/W2|DEFAULT||||3||1\n"
                                  "3|Weapon/W3|GOLD|100|||2|1\n"
                                  "4|Weapon/W4|VIDEO||3|2|1\n"
                                  "5|Weapon/W5|GOLDORVIDEO|200|2||5\n"
                                  "6|Weapon/W6|LEVEL_PASS||||6\n"
                                  "7|Weapon/W7|TURNTABLE_ONE||||7\n"
                                  "8|Weapon/W8|GOLD|50|||8|1||1\n"
                                  "9|Weapon/W9|DEFAULT||||9|1||1\n"),
            table("AvatarConfig", "id|icon|source|gold|vTimes|index|pos|isWifi|isDisable\n"
                                  "0\n"
                                  "1|a|DEFAULT|||3|3|1\n"
                                  "2|b|DEFAULT|||2|1|0\n"
                                  "3|c|GOLD|80||1|3|1\n"
                                  "4|d|GOLDORVIDEO|100|3|4|3|0\n"
                                  "5|e|VIDEO||2|5|1|1\n"
                                  "6|f|TURNTABLE_ONE|||6|3|1|1\n"),
            table("MapConfig", "id\n0\n1\n2\n"),
            table("ItemConfig", "id|name|desc|quality|saleGold\n"
                                "1|Item/Name1|Item/Desc1|3|5\n"),
            table("SystemConfig", "field|value\n"
                                  "winDidvision|0 10 12 14 17 20\n"
                                  "divisionWeaponLimit|2\n"
                                  "rankBuffMaxTime|30\n"
                                  "rankBuffMaxCount|2\n"
                                  "goldVideoTimesPerDay|5\n"
                                  "gold1ByVideo|60\ngold2ByVideo|50\ngold3ByVideo|40\n"
                                  "gold4ByVideo|30\ngold5ByVideo|20\n"
                                  "recommendWeaponTime|600\n"),
        });
    }
    // The rows come by value because they are changed in place. Each "|" becomes a tab, so no cell
    // can contain one.
    static TestApp::File table(const std::string& name, std::string rows) {
        std::replace(rows.begin(), rows.end(), '|', '\t');
        return {"Configs/" + name + ".tsv", rows};
    }

    // What a draw can give.
    template <class Draw> static std::set<int> drawn(Draw draw) {
        // Tests compare this set exactly, so there must be enough draws for a possible result to
        // be missed very rarely.
        std::set<int> all;
        for (int i = 0; i < 300; ++i) all.insert(draw());
        return all;
    }
    // The handler is registered under _listener, a member of the fixture, which outlives the body
    // of the test.
    template <class Event, class Call> void listen(Event& event, Call call) {
        event.add(&_listener, std::move(call));
    }

private:
    Referable _listener;
};

// No row, or not any more.
constexpr int unknownIds[] = {-1, 99, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()};
