#pragma once
#include "profile/store/Saved.h"

// What new players get the first times that chance decides, so that their first fights are good ones. Each id
// comes once; after the last one it is over for good.
class FirstDraws {
public:
    FirstDraws(std::string key, std::string isOverKey)
        : _key(std::move(key)), _isOver(std::move(isOverKey)) {}

    // `first` for who has drawn nothing yet; else those that are stored. What isn't usable is left out.
    void load(std::vector<int> first, const std::function<bool(int id)>& isUsable);
    const std::vector<int>& left() const { return _left; }
    void drawn(int id);

private:
    void store() const;

    const std::string _key;  // "3,7,12,"
    std::vector<int> _left;
    Saved<bool> _isOver;
};
