#pragma once
#include "common/Thumbs.h"

#include <functional>

// A newcomer's first half hour, from the title to his third fight, with nothing but touches. `page` hears the name of each page when it
// stands. Whatever leads into a dead end throws.
class Journey {
public:
    Journey(App& app, std::function<void(const std::string&)> page) : _thumbs(app), _page(std::move(page)) {}

    void play();
    void show(const std::string& page) { _page(page); }

private:
    void learn();

    Thumbs _thumbs;
    std::function<void(const std::string&)> _page;
};
