#pragma once
#include "common/players/Evening.h"

// A newcomer's first evening, with nothing but touches: from the title through the tutorial to the home page, into fights, to his first
// bought weapon and his first watched video, through the settings, and home again.
class Journey : public Evening {
public:
    using Evening::Evening;

    void play();

private:
    void learn();
    void choose();
    void fight(const std::string& name, int attempt = 0);
    void playTogether();
    void buy();
    void watchForSuit();
    void setUp();
    void makeProfile();

    void openBoard(const std::string& side, const std::string& kind);
    void closeBoard();
    const Object& cell(int index);
};
