#pragma once
#include "common/players/Evening.h"
#include "screens/collections/Collection.h"

// A newcomer's first evening, with nothing but touches: from the title through the tutorial to the home page,
// into fights, to his first bought weapon and his first watched video, through the settings, and home again.
class Journey : public Evening {
public:
    using Evening::Evening;

    void play();

    // What he does on later days too, on the page for one player.
    void chooseWeapon(int id);
    bool buy(Pack::PackItemType type);       // the cheapest, if there is one and he has the gold
    bool watchFor(Pack::PackItemType type);  // one that videos bring, if there is one
    void closeBoard();

private:
    void learn();
    void choose();
    void fight(const std::string& name, int attempt = 0);
    void playTogether();
    void earnWeapon();
    void setUp();
    void makeProfile();

    void openBoard(const std::string& side, const std::string& kind);
    void takeNew(Pack::PackItemType type, int id);
    const Object& cell(int index);
};
