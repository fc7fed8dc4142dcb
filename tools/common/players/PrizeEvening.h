#pragma once
#include "common/players/Thumbs.h"

#include <functional>

// An evening of a player of grade 4 who is after prizes, with nothing but touches. He takes rewards of the season pass on both tracks, spins the
// wheel in all three ways, watches a video for gold, buys what the showcase offers, draws another daily task, and is recommended weapons after a
// round. `page` hears the name of each page when it stands. Whatever leads into a dead end throws.
class PrizeEvening {
public:
    PrizeEvening(App& app, std::function<void(const std::string&)> page)
        : _thumbs(app), _page(std::move(page)) {}

    void play();
    void show(const std::string& page);  // as soon as its pieces have come to rest

private:
    void takePassRewards();
    void spinWheel();
    void takePrize();
    void buyFromShowcase();
    void fight();
    void go(const std::string& button);
    void watchVideo(const std::string& button);

    Thumbs _thumbs;
    std::function<void(const std::string&)> _page;
};
