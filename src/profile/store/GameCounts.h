#pragma once
#include "profile/store/Saved.h"

// Rounds played, by a key like "1_2" that names mode and way of steering. They are stored in the order in
// which each key was first played, as "1_2@4@3_1@1@": unlike lists, with a mark at the end too.
class GameCounts {
public:
    static GameCounts from(const std::string& text);
    std::string text() const;

    int count(const std::string& key) const;
    int add(const std::string& key);  // one more round; answers the new count

private:
    std::vector<std::pair<std::string, int>> _counts;
};

template <> struct StoredAs<GameCounts> {
    static GameCounts read(const std::string& key, const GameCounts&) {
        return GameCounts::from(the<Preferences>().getText(key));
    }
    static void write(const std::string& key, const GameCounts& counts) {
        the<Preferences>().setText(key, counts.text());
    }
};
