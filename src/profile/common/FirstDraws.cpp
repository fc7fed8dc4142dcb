#include "profile/common/FirstDraws.h"

void FirstDraws::load(std::vector<int> first, const std::function<bool(int id)>& isUsable) {
    _left.clear();
    if (_isOver) return;
    const std::string stored = the<Preferences>().getText(_key);
    _left = stored.empty() ? std::move(first) : splitNumbers(stored, ',');
    std::erase_if(_left, [&](int id) { return !isUsable(id); });
    if (stored.empty()) store();
}

// Each id ends with a comma, the last one too.
void FirstDraws::store() const {
    std::string text;
    for (const int id : _left) text += std::to_string(id) + ',';
    the<Preferences>().setText(_key, text);
}

void FirstDraws::drawn(int id) {
    std::erase(_left, id);
    if (_left.empty()) _isOver = true;
    else store();
}
