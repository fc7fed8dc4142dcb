#pragma once
#include "common/players/Journey.h"
#include "common/players/LaterEvening.h"
#include "common/players/PrizeEvening.h"

// Any day of a player who has had his first evening, with nothing but touches and with nothing that he has
// not earned. He takes what waits for him, does the daily task, goes shopping, and plays each mode that is
// open to him; now and then he loses. Each errand begins and ends at home and goes by what it finds, so after
// a game that was closed in the middle of one he can simply begin it again.
class CareerDay : public Evening {
public:
    CareerDay(const Thumbs& thumbs, const Page& page, float roundLimit);

    void arrive();  // from the title

    void visitPass();
    void visitWheel();
    void goShopping();
    void playAlone();
    void playInTeams();
    void playChapter();
    void playSeries();
    void lookBack();  // at the pages that tell how far he has come

private:
    bool takeUpTask();
    bool playLevel();

    Journey _first;
    LaterEvening _later;
    PrizeEvening _prizes;
};
