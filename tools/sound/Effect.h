#pragma once
#include "Finish.h"

// An effect in all its takes: cut to its length, or closed to a loop.

// The end runs on under the start, as loud as the rest.
inline void closeLoop(Sound& s, size_t n) {
    const size_t over = size_t(.25 * RATE);
    s.resize(n + over);
    double same = 0, power = 1e-9;
    for (size_t i = 0; i < over; i++) same += 2 * s[i] * s[n + i], power += s[i] * s[i] + s[n + i] * s[n + i];
    for (size_t i = 0; i < over; i++) {
        double x = double(i) / over, y = 1 - x;
        s[i] = float((x * s[i] + y * s[n + i]) / std::sqrt(x * x + y * y + 2 * x * y * same / power));
    }
    s.resize(n);
}

inline void trim(Sound& s) {
    size_t from = 0, to = s.size();
    while (from < to && std::abs(s[from]) < .002) from++;
    while (to > from && std::abs(s[to - 1]) < .002) to--;
    s = part(s, from, to);
    for (size_t i = 0; i < 30 && i < s.size(); i++) s[i] *= float(i) / 30;
    for (size_t i = 0; i < 600 && i < s.size(); i++) s[s.size() - 1 - i] *= float(i) / 600;
}

inline void makeEffect(const string& name, const Block& b) {
    double loud = EFFECT_LOUD;
    for (int take = 1; take <= b.head.num("takes", 1); take++) {
        const string file = take == 1 ? name : name + "_" + std::to_string(take);
        seed(file);
        takeNow = take;
        tuning = take == 1 ? 1 : take % 2 ? 1.045 : .955;
        Sound s = blend(b, 1, .1, 1);
        tuning = 1;
        if (double wet = b.head.num("room", 0); wet > 0) {
            const double tail = b.head.num("tail", .25);
            Room room(tail);
            double left, right;
            s.resize(s.size() + size_t(tail * RATE));
            for (float& x : s) room(x, left, right), x += float(wet * (left + right) / 2);
        }
        filter(s, "hp", 45);
        vector<Sound> all = {s};
        if (size_t n = size_t(b.head.num("loop", 0) * RATE)) {
            closeLoop(s, n);
            all = {s};
            add(all[0], s, n), add(all[0], s, 2 * n);  // levelled in three rounds; the middle one has no ends
            level(all, loud, .1);
            all[0] = part(all[0], n, 2 * n);
        } else {
            level(all, loud, .1);
            trim(all[0]);
        }
        if (take == 1) loud = std::min(loud, loudness(all, .1));  // the others are no louder
        write(effectFolder + file + ".wav", all, .1);
    }
    for (const Line& l : b.lines)
        for (const auto& [option, value] : l.options)
            if (!l.known.count(option))
                std::printf("  %s doesn't know %s=\n", l.first.c_str(), option.c_str());
}
