#pragma once
#include "common/players/Thumbs.h"

#include <functional>

// A newcomer's first evening, with nothing but touches: from the title through the tutorial to the home page, into fights, to his first
// bought weapon and his first watched video, through the settings, and home again. `page` hears the name of each page when it stands. Whatever
// leads into a dead end throws.
class Journey {
public:
    Journey(App& app, std::function<void(const std::string&)> page) : _thumbs(app), _page(std::move(page)) {}

    void play();
    void show(const std::string& page);  // as soon as its pieces have come to rest

private:
    void learn();
    void choose();
    void fight(const std::string& name);
    void playTogether();
    void buy();
    void watchVideo();
    void go(const std::string& button);
    void decline(const std::string& offer, const std::string& button);
    void closeAdvert();
    void setUp();
    void makeProfile();

    void openBoard(const std::string& side, const std::string& kind);
    void closeBoard();
    const Object& cell(int index);

    Thumbs _thumbs;
    std::function<void(const std::string&)> _page;
};
