#pragma once
#include "neighbours/Analytics.h"
#include "profile/progression/DuelType.h"

#include <initializer_list>

// What events say, each thing as a parameter with its coding: "l_12" is grade 12, "g_340" are 340 coins.
// Everything is read at the moment of the call. StatUtilEvent puts the events together from these.
struct EventParameters {
    struct Parameter {
        const char* name;  // without one it is left out
        std::string value;
    };
    using List = std::initializer_list<Parameter>;

    static void report(const std::string& eventName, List parameters);
    static void add(List parameters, Analytics::Parameters& to);

    static std::string code(const char* prefix, const std::string& text) { return prefix + text; }
    static std::string code(const char* prefix, int number) { return prefix + std::to_string(number); }
    static Parameter only(bool wanted, Parameter parameter) {
        return wanted ? std::move(parameter) : Parameter{};
    }

    // ---- the player
    static Parameter grade(const char* prefix = "l_");
    static Parameter experience();
    static Parameter gold(const char* prefix = "g_");
    static Parameter weapons(const char* prefix = "W_");  // how many are owned
    static Parameter skins();
    static Parameter maps();
    static Parameter signedIn();

    // ---- the match
    static Duel::DuelType duelType();
    static Parameter levelId(Duel::DuelType type);   // rounds played in that mode
    static Parameter gameMode(Duel::DuelType type);  // the host of a network match and its guest differ
    // A coding of its own for the running mode. Modes without one leave it out.
    struct Modes {
        const char *one = nullptr, *two = nullptr, *level = nullptr, *rank = nullptr, *team = nullptr;
    };
    static Parameter byMode(const char* name, const Modes& modes);

    // ---- the game
    static Parameter version();
    static Parameter reachability();  // "p_404" without internet
    static Parameter shopEntrance();
};
